using Newtonsoft.Json;

namespace Hemline;

/// <summary>A photo in the player's phone. Its picture is the file of the same name.</summary>
public sealed class GameGLDRolePhoneBean
{
    public string PhoneId = "";
    public int Likes;

    /// <summary>Likes that it gains after an absence.</summary>
    public int addLikePre;
    public bool isShow = true;

    /// <summary>Its row when the gallery was open last, counted from the newest.</summary>
    [JsonIgnore]
    public int index;
}
