namespace Troupe.World.Music;

/// <summary>Something that can play a tone. It keeps nothing, so that many songs may use it at once.</summary>
internal interface IInstrument
{
    Voice Play(Tone tone);
}
