namespace Troupe.Client;

/// <summary>The badge of a revealed card: her first scout, or else a new card.</summary>
public class KvScreenGashaIconEffect : Component
{
    [Set] public SceneObject newIconObject, firstScoutIconOjbect;

    private bool isFirstScout, isNewCard;

    public void SetIconFlag(bool bIsFirstScout, bool bIsNewCard)
    {
        isFirstScout = bIsFirstScout;
        isNewCard = bIsNewCard;
        InactiveIcons();
    }

    public void InactiveIcons() => newIconObject.Active = firstScoutIconOjbect.Active = false;

    /// <summary>The card's clip calls it too.</summary>
    public void ShowIcon()
    {
        firstScoutIconOjbect.Active = isFirstScout;
        newIconObject.Active = isNewCard && !isFirstScout;
    }
}
