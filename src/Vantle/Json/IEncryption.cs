namespace Vantle;

/// <summary>Turns a text into another one and back. The same text always gives the same result.</summary>
public interface IEncryption
{
    string Encrypt(string value);
    string Decrypt(string value);
}
