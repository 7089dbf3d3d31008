namespace Engine;

/// All that is drawn on this object and below it stands on its place: a tower with its barrel and its badge.
public sealed class Feet : Component;

/// What lies over what in the world.
public enum Layer : byte
{
    /// Floor, walls and what lies or hangs flat on them. Darkened by the light map.
    Floor,

    /// Lies on the floor and is never darkened: marked tiles, places to build.
    Overlay,

    /// Stands on the floor: whoever's feet are lower on the screen is nearer. Tinted by the light at its feet.
    Things,

    /// Shots, sparks, glows.
    Effects,

    /// Bars, numbers and markers, never darkened.
    Marks
}
