/** A rented car as its summary shows it. Picture and place may stand there before the rest has come. */
export interface CarDetails {
  image?: string;
  size?: string;
  make_model?: string;
  transmission_type?: string;
  passengers?: number;
  bags?: number;
  unlimited_distance?: boolean;
  has_air_conditioning?: boolean;
  /** `counter` tells where in it. */
  pick_up_location: { name: string; address?: string; counter?: string };
  drop_off_location?: { name: string; address?: string };
}
