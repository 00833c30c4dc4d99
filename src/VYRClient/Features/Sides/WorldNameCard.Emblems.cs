using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

// Guild emblem, manor frame and crowns, left of the name.
public partial class WorldNameCard
{
    const string GuildEmblems = "UI/GuildEmblem/", SiegeEmblems = "UI/Siege/";
    const float guildEmblemHalfWidth = 32, EmblemGap = 5, CrownAboveEmblem = 61;
    const float TopOfEmblem = 60, TopOfCrown = 83, TopOfSiegeCrown = 121;
    const float manorEmblemDiamondSize = 76, manorEmblemRoundSize = 64;

    /// <summary>Names of the emblem textures, by <see cref="eSiegeEmblemType"/>.</summary>
    static readonly string[] TeamEmblems =
    [
        "emblem_neutral", "emblem_bluedefence", "emblem_reddefence", "emblem_writedefence", "emblem_blueattack", "emblem_redattack", "emblem_writeattack", "emblem_neutral",
    ];

    /// <summary>Asset paths of the emblems, cached by <see cref="ShowEmblem"/>.</summary>
    static readonly Dictionary<(string Folder, string Name), string> Paths = [];

    Transform emblemsGO = null!;
    TextureWidget guildEmblemRaw = null!, manorEmblemRaw = null!, crownEmblemRaw = null!, siegeEmblemRaw = null!;

    /// <summary>The visible emblem of a guild, a game master or a siege team.</summary>
    public Texture? Emblem => guildEmblemRaw.Object.Active ? guildEmblemRaw.MainTexture : null;

    /// <summary>Width of the emblems on the left of the text, in canvas units.</summary>
    public float EmblemWidth => guildEmblemRaw.Object.Active || siegeEmblemRaw.Object.Active ? 2 * guildEmblemHalfWidth + EmblemGap : 0;

    float TopOfEmblems
    {
        get
        {
            if (siegeEmblemRaw.Object.Active)
                return TopOfSiegeCrown;
            if (crownEmblemRaw.Object.Active)
                return TopOfCrown;
            return guildEmblemRaw.Object.Active ? TopOfEmblem : 0;
        }
    }

    void FindEmblems()
    {
        emblemsGO = Child<Transform>("go_emblems");
        guildEmblemRaw = Child<TextureWidget>("guild_emblem");
        manorEmblemRaw = Child<TextureWidget>("manor_emblem");
        crownEmblemRaw = Child<TextureWidget>("crown_emblem");
        siegeEmblemRaw = Child<TextureWidget>("siege_emblem");
    }

    void DisableGuildEmblem()
    {
        guildEmblemRaw.Object.SetActive(false);
        manorEmblemRaw.Object.SetActive(false);
        crownEmblemRaw.Object.SetActive(false);
        siegeEmblemRaw.Object.SetActive(false);
    }

    /// <param name="sameGuildOrManorOwner">true to hide other guilds' emblems, except for manor owners and crown holders; false to show all</param>
    void SetGuildEmblem(CharacterAi who, bool sameGuildOrManorOwner)
    {
        DisableGuildEmblem();
        var isOwner = IsManorOwner(who);
        var hasCrown = GetSiegeCrownGuildPosition(who) != eSiegeGuildPosition.None;
        if (hasCrown)
            ShowSiegeCrown(CrownAboveEmblem);
        var isStranger = !hasCrown && !isOwner && !IsSameGuild(who);
        if (sameGuildOrManorOwner && isStranger)
            return;
        if (DataManager.Instance.loaderGuild.GetGuildEmblemData(who.emblemId) is not { } row)
            return;
        ShowEmblem(guildEmblemRaw, GuildEmblems, row.Img);
        if (!isOwner)
            return;
        var size = row.guildEmblem_Type == eEmblemLayerType.Diamond ? manorEmblemDiamondSize : manorEmblemRoundSize;
        manorEmblemRaw.SetSize(size, size);
        ShowEmblem(manorEmblemRaw, GuildEmblems, row.manorFrameName);
        ShowEmblem(crownEmblemRaw, GuildEmblems, "emblem_frame_crown");
    }

    void SetSiegeGuildEmblem(CharacterAi who, eSiegeEmblemType team)
    {
        ShowEmblem(guildEmblemRaw, SiegeEmblems, TeamEmblems[(int)team]);
        if (GetSiegeCrownGuildPosition(who) != eSiegeGuildPosition.None)
            ShowSiegeCrown(CrownAboveEmblem);
    }

    void ShowSiegeCrown(float y)
    {
        ShowEmblem(siegeEmblemRaw, SiegeEmblems, "emblem_siege_crown");
        siegeEmblemRaw.Transform.LocalPosition = new Vector3(0, y, 0);
    }

    /// <summary>Returns <c>GuildMaster</c> if a player's name card shows the siege crown, otherwise <c>None</c>.</summary>
    static eSiegeGuildPosition GetSiegeCrownGuildPosition(CharacterAi who)
    {
        var siege = SiegeManager.instance;
        var isMyGuildInSiege = siege.MyEnterCastleID >= 1 && siege.TimeInfo.IsBattleTime;
        var wearsIt = IsSiegeBattleZone
            ? who.charGuId == siege.BattleInfo.CrownOwnerCharID
            : !isMyGuildInSiege && siege.IsSiegeOwner(who.charGuId);
        return who.charGuId != 0 && wearsIt ? eSiegeGuildPosition.GuildMaster : eSiegeGuildPosition.None;
    }

    /// <summary>Shows a texture on a widget. Does nothing if <paramref name="name"/> is empty.</summary>
    static void ShowEmblem(TextureWidget widget, string folder, string? name)
    {
        if (string.IsNullOrEmpty(name))
            return;
        // Caches the paths, because name cards are shown again and again.
        if (!Paths.TryGetValue((folder, name), out var path))
        {
            path = folder + name;
            Paths.Add((folder, name), path);
        }
        widget.MainTexture = ResourceManager.GetAsset<Texture>(path);
        widget.Object.SetActive(widget.MainTexture != null);
    }
}
