/**
 * Holds two sets of values for the app: switches in `app`, which configuration.routes.ts returns
 * whole, and the remote configuration in `remote`. Every value is a text, so numbers are written
 * like '365' and structures pass through `JSON.stringify`; who reads them has to parse them. The
 * sets write their switches differently, '1' and '0' in the first, 'true' and 'false' in the
 * second. Placeholders such as `${{referee_amount}}` stand in plain quotes and go out unfilled; in
 * backticks they would be evaluated here. Each instance has its own two objects, whose entries can
 * be changed although the fields are readonly.
 */
export class Configuration {
  /** Switches of the API. "1" is on. */
  readonly app: Record<string, string> = {
    ld_client_mobile_enabled: '0',
    strict_login_recaptcha: '0',
    saml_available_airlines: 'HA',
    oauth2_available_airlines: 'DL',
    login_google_enabled: '1',
    login_facebook_enabled: '1',
    login_apple_enabled: '1',
    password_expiration_days: '365',
    block_guest_attempts: '3|30',
    skip_account_validation: 'SY',
    riskified_enabled: '1',
    autocomplete_api_enabled: '1',
    flight_loads_marketplace: '1',
    flight_loads_marketplace_free: '0',
    check_loads_enabled: '1',
    cobus_admin_enabled: '1',
    invite_eligible_travelers: '1',
    cargo_labels_airlines: '5Y|2|4 FX|1|3',
    web_gamification_section_enabled: '0',
    mobile_mapleaflet_enabled: '1',
    mobile_max_slider_items: '15',
    stream_mobile: '1',
    stealth_credits_enabled: '1',
    hotel_results_card_minimal_info: '1',
    hotel_results_card_rate_comparison: '1',
    virtual_gift_card_enabled: '1',
    meili_available_airlines: 'BW',
  };

  /** Values of the remote configuration, each a text; some hold JSON. */
  readonly remote: Record<string, string> = {
    versions: JSON.stringify({
      majorChange: {
        minVersionRequired: '3.0.0',
        title: 'Time to update',
        msg: 'A new version is ready.',
        button: 'Update',
      },
    }),
    expirate_time: '15',
    initSmartlook: 'false',
    memberSmartlook: JSON.stringify({ members: [] }),
    login_captcha_activated: 'true',
    eligible_traveler_20_feature_flag: 'true',
    chat_active: 'true',
    flightsShowGrupoBasico: JSON.stringify({ airlines: ['SY'] }),
    invite_friend: JSON.stringify({
      title_text: 'Give ${{referee_amount}}, Get ${{referrer_amount}}',
      subtitle_text: 'Your friend saves on the first hotel booking, you get travel credits.',
      copy_link_text: 'Travel with me at staff prices:',
      invite_message_text:
        'Have you tried ORVO Travel? Sign up with my link and get ${{referee_amount}} off your first hotel booking.',
    }),
    invite_friend_terms: JSON.stringify({
      terms:
        '<p>A friend who registers with your link gets ${{referee_amount}} in credits for the first hotel booking.</p>' +
        '<p>Once your friend has stayed there, you get ${{referrer_amount}} in credits.</p>',
    }),
  };
}
