namespace Troupe.Client;

/// <summary>A member's name on a plate that is wider for longer names.</summary>
public class KvScreenLoadingCharacterName : Component
{
    [Set] public Text nameText, furiganaText;
    [Set] public Image thisImage;

    /// <summary>Names with more letters than these need more room.</summary>
    public int c_LongerNameBorder = 5, c_LongestNameBorder = 7;
    public Vector2 c_LongerNameImageSize = new(204, 62), c_LongerNameSize = new(210, 30);
    public Vector2 c_LongestNameImageSize = new(284, 62), c_LongestNameSize = new(250, 30);

    public void SetCharacterData(string name, string furigana)
    {
        nameText.Content = name;
        furiganaText.Content = furigana;
        if (name.Length > c_LongestNameBorder) Resize(c_LongestNameImageSize, c_LongestNameSize);
        else if (name.Length > c_LongerNameBorder) Resize(c_LongerNameImageSize, c_LongerNameSize);
    }

    private void Resize(Vector2 plate, Vector2 text)
    {
        thisImage.Object.Size = plate;
        nameText.Object.Size = furiganaText.Object.Size = text;
    }

    public void SetColor(Color imageColor) => thisImage.Color = imageColor;
}
