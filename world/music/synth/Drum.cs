/*
 * Numbers the drums from 0; DrumKit finds its hits by these numbers.
 */
namespace Troupe.World.Music;

internal enum Drum
{
    Kick, Snare, Clap, Rim, Brush, Hat, OpenHat, Ride, Crash, HighTom, MidTom, LowTom, Shaker, Tambourine, Taiko, Wood, Cowbell, Snap,
}
