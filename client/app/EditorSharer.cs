namespace Troupe.Client;

/// <summary>For machines that cannot share: it does nothing.</summary>
public class EditorSharer : IShare
{
    public void Share(string text, string imagePath) { }
}
