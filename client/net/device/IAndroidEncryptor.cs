namespace Vorlane.Device;

/// <summary>How the file with the installation's identity is encrypted.</summary>
public interface IAndroidEncryptor
{
    string Encrypt(string plain);
    string Decrypt(string encrypted);
}
