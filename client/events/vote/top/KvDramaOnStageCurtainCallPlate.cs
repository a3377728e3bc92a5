/*
 * Names a role and its idol, and makes both texts as wide as the space the curtain call gives each
 * figure.
 */
namespace Troupe.Client;

/// <summary>A role and who plays it.</summary>
public sealed class KvDramaOnStageCurtainCallPlate : Component
{
    [Set] private Text roleName, idolName;

    public void Show(KvDramaOnStageCastingData pCasting, float fWidth)
    {
        roleName.Content = pCasting.cast.name;
        idolName.Content = pCasting.character.name;
        roleName.Object.Width = idolName.Object.Width = fWidth;
    }
}
