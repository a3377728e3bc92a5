using ModelViewEngine.Controller;

namespace ModelViewEngine.IO;

/// <summary>A character, where she stands under the characters' root, and what moves her.</summary>
public readonly record struct CharaPack(SceneObject CharaObj, IAnimationSupplier? AnimationSupplier, Vector3 CenterOffset, Vector3 Position)
{
    public CharaPack(SceneObject charaObj, Vector3 centerOffset, Vector3 position) : this(charaObj, null, centerOffset, position) { }
}
