/*
 * Ties an icon to the domain: Initialize passes SelectCharacter to the subclass as the tap's
 * callback, and SetCharacter stores whom the icon stands for.
 */
namespace Troupe.Client;

/// <summary>An idol to choose, whatever she looks like there.</summary>
public abstract class KvDialogUnitIdolSelectIdolIconBase : Component, INameScope
{
    protected KvMasterCharacter? currentCharacter;
    protected KvDialogUnitIdolSelectDomain domain = null!;

    public virtual void Initialize(KvDialogUnitIdolSelectDomain pDomain)
    {
        domain = pDomain;
        // Runs once per Initialize, not per character.
        SetButtonCallback(pDomain.SelectCharacter);
    }

    public virtual void SetCharacter(KvMasterCharacter? character) => currentCharacter = character;

    protected abstract void SetButtonCallback(Action<KvMasterCharacter?> select);
}
