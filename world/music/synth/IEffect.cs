namespace Troupe.World.Music;

/// <summary>Changes the sound of a track. A setting; <see cref="Begin"/> gives the thing that remembers what it heard.</summary>
internal interface IEffect
{
    Action<float[], float[]> Begin();
}
