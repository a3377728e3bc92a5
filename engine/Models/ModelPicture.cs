namespace Troupe.Engine;

/// <summary>A picture of a model that is to be written: within the model's file, or by its path beside it or among the resources.</summary>
public sealed record ModelPicture
{
    /// <param name="file">A PNG or JPEG.</param>
    public ModelPicture(byte[] file) => File = file;

    public ModelPicture(string path) => Path = path;

    public byte[]? File { get; }
    public string? Path { get; }
    public bool Repeats { get; init; }
    public TextureFilter Filter { get; init; }
}
