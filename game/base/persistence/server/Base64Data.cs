namespace Hemline;

/// <summary>A record in base64, as messages carry it.</summary>
public sealed class Base64Data
{
    public string data = "";
}
