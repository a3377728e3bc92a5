namespace Troupe.World.Art;

/// <summary>What a face shows.</summary>
internal enum Mood { Normal, Smile, Sing, Surprised, Sad, Wink }
