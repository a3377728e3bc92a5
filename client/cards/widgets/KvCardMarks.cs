namespace Troupe.Client;

/// <summary>What the face icon and the card frame both show in turns.</summary>
internal static class KvCardMarks
{
    /// <summary>Lets the mark of the card's category take turns with the others once it has come, if the category has one.</summary>
    public static KvMasterCardCategories? ShowCategory(KvMasterCard pCard, Image pImage, KvFlashingIcon pTurns)
    {
        var category = KvMasterManager.GetMasterData<KvMasterCardCategories>().GetValueOrDefault(pCard.categoryId);
        var show = pImage.Expect(cbThen: () => pTurns.Show(pImage.Object, pImage.Enabled));
        if (category?.HasIcon() == true) category.LoadSprite(show);
        else show(null);
        return category;
    }
}
