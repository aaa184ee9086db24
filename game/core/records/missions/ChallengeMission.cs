/*
 * Derives what the home screen and the phone show of a challenge from its configuration Row, which
 * the subclass supplies. Row names the client, ClientBean fetches a copy of her, and the pictures
 * are named after that copy. Without a Row the call, the client id and the requests fall back to
 * null, empty or false.
 */
using Newtonsoft.Json;

namespace Hemline;

/// <summary>A challenge that a client calls for, against rivals.</summary>
public abstract class ChallengeMission : ModeMission
{
    /// <summary>
    /// The mission's own clone, so that making her up leaves the shared bean alone.
    /// </summary>
    GameGLDClientBean? client;

    public override bool isLater { get; set; }

    /// <summary>
    /// Stored under the property's name, while the property itself is ignored by the serializer.
    /// </summary>
    [JsonProperty(nameof(isFlyedAvatar))]
    bool flown;

    [JsonProperty(nameof(isNeedStartTimer))]
    bool needsTimer;

    /// <summary>A developer has made it.</summary>
    public bool IsTempDebugMode { get; set; }

    [JsonIgnore]
    public override bool isFlyedAvatar
    {
        get => flown;
        set => flown = value;
    }

    [JsonIgnore]
    public override bool isNeedStartTimer => needsTimer;

    [JsonIgnore]
    public override string avatarImage => Picture("client_avatar_");

    [JsonIgnore]
    public override string avatarBgImage => Picture("client_avatar_bg_");

    /// <summary>The first challenge explains itself.</summary>
    [JsonIgnore]
    public bool IsFirstMission => MissionID.Contains("001");

    [JsonIgnore]
    public abstract ChallengeConfig? Row { get; }

    /// <summary>The call that announces it.</summary>
    [JsonIgnore]
    public ChallengeDialog? PhonePreDialogData => Row?.PhonePreDialogData;

    /// <summary>Who calls.</summary>
    [JsonIgnore]
    public string ClientId => Row?.ClientId ?? "";

    /// <summary>The challenge begins with a call.</summary>
    [JsonIgnore]
    public bool IsBeanHaveDialog => !string.IsNullOrEmpty(Row?.PhonePreID);

    [JsonIgnore]
    public bool hasAccRequired => Row?.RequestBeans.Exists(wish => wish.IsAccRequired) == true;

    /// <summary>The prize may be a voucher.</summary>
    [JsonIgnore]
    public bool IsCanRewardVoucher => Game?.CollectionUnit.IsCanRewardBasicVoucher() == true;

    [JsonIgnore]
    public override GameGLDClientBean? ClientBean
    {
        // The copy is kept while its id matches ClientId; otherwise a new one is cloned, so a bean
        // set with another id is replaced on the next read. If no client is found the result is
        // null, and the next read looks again.
        get =>
            client?.ClientID == ClientId
                ? client
                : client = Game?.CharacterUnit.GetClientBeanByID(ClientId)?.Clone();
        set => client = value;
    }

    /// <summary>
    /// An index of 7 gives "client_avatar_07"; without a client the name is empty.
    /// </summary>
    string Picture(string name) => ClientBean is { } who ? $"{name}{who.ClientIndex:D2}" : "";
}
