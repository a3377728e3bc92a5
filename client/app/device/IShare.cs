namespace Troupe.Client;

/// <summary>Hands a text and a picture on to another program.</summary>
public interface IShare
{
    void Share(string text, string imagePath);
}
