namespace Troupe.Engine;

/// <summary>A material of a model that is to be written. Parts that have the same one share it when they are read.</summary>
public sealed class ModelMaterial(string shader)
{
    /// <summary>Names a <see cref="ShaderFile"/>.</summary>
    public string Shader { get; } = shader;
    public string Name { get; init; } = shader;
    public Dictionary<string, Vector4> Values { get; } = [];
    public Dictionary<string, ModelPicture> Pictures { get; } = [];

    public ModelMaterial With(string name, float value) => With(name, new Vector4(value));

    public ModelMaterial With(string name, Color value) => With(name, new Vector4(value.R, value.G, value.B, value.A));

    public ModelMaterial With(string name, Vector4 value)
    {
        Values[name] = value;
        return this;
    }

    public ModelMaterial With(string name, ModelPicture picture)
    {
        Pictures[name] = picture;
        return this;
    }
}
