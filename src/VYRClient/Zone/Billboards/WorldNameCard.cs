using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Shows a character's name, the line above it, and its emblems.</summary>
public partial class WorldNameCard : WorldBillBoardCard
{
    /// <summary>Canvas units by which the background extends past the text on each side.</summary>
    const float Margin = 22;

    /// <summary>Lower edge of <see cref="UpperLine"/> and upper edge of <see cref="NameLine"/>, in units of the canvas.</summary>
    public const float BottomOfTitle = 40;

    const float TopOfTitle = 66;

    Label charName = null!, upperName = null!;
    Sprite ground = null!, upperGround = null!;

    /// <summary>Whether the card shows texts and emblems. If false, <see cref="SetName"/> leaves it empty.</summary>
    bool isActive = true;

    bool _belongsToPlayer;

    /// <summary>Total height of the lines that have text, in canvas units. Speech bubbles are placed above it.</summary>
    public float height { get; private set; }

    /// <summary>Width of the longer line, in canvas units.</summary>
    public float Width => MathF.Max(charName.Width, HasTitle ? upperName.Width : 0);
    /// <summary>Upper edge of the card's texts and emblems, in canvas units. 0 if the card is empty.</summary>
    public float Top => height == 0 ? 0 : MathF.Max(HasTitle ? TopOfTitle : BottomOfTitle, TopOfEmblems);

    public Label NameLine => charName;
    public Label UpperLine => upperName;

    /// <summary>Whether the name is visible. False also hides a player's title and emblems.</summary>
    public bool IsNameSeen
    {
        get => charName.Alpha > 0;
        set
        {
            charName.Alpha = ground.Alpha = value ? 1 : 0;
            IsTitleSeen = value || !_belongsToPlayer;
            emblemsGO.Object.SetActive(value || !_belongsToPlayer);
        }
    }

    /// <summary>Whether the line above the name is visible. Setting <see cref="IsNameSeen"/> also changes this property.</summary>
    public bool IsTitleSeen
    {
        get => HasTitle && upperName.Alpha > 0;
        set => upperName.Alpha = upperGround.Alpha = value ? 1 : 0;
    }

    bool HasTitle => upperName.Text.Length > 0;

    public static void CreateWorldNameCardPool() => CreatePool<WorldNameCard>(5, "ui/NameCard/WorldNameCardType1");

    public virtual void SetName(ZoneCharacterControl? zcc)
    {
        if (zcc == null)
            return;
        // Updates extraName even while the card is hidden, because other windows show it during a siege.
        if (zcc.charAi.IsUser())
            zcc.extraName = ShownNameOf(zcc.charAi);
        if (!isActive)
            return;
        Empty();
        _belongsToPlayer = zcc.charAi.IsUser();
        if (_belongsToPlayer)
            SetNameChar(zcc);
        else if (zcc.charAi.IsMonster())
            SetNameMonster(zcc.charAi);
        else if (zcc.charAi.IsNpc())
            SetNameNPC(zcc.charAi);
        else
            SetNameFieldObject(zcc.charAi);
        PositionAdjust();
    }

    public void SetActiveNamecard(bool active, ZoneCharacterControl zcc)
    {
        if (active == isActive)
            return;
        isActive = active;
        Empty();
        PositionAdjust();
        // Shows the name if the card is active. Otherwise, the card stays empty.
        SetName(zcc);
    }

    /// <summary>Shows the guild of a selected player, even if the guild is neither allied nor hostile.</summary>
    public void SetPickingGuildName(ZoneCharacterControl zcc)
    {
        var who = zcc.charAi;
        if (!isActive || !who.IsUser() || IsGM(who) || IsSiegeBattleZone)
            return;
        // Shows any guild, not only allied and hostile ones.
        SetGuildNameAndColor(who, ShowAllyOrHostile: false);
        SetGuildEmblem(who, sameGuildOrManorOwner: false);
        PositionAdjust();
    }

    public void RemoveGuildName(ZoneCharacterControl zcc) => SetName(zcc);

    protected override void SetupEvents()
    {
        charName = Child<Label>("la_name");
        upperName = Child<Label>("la_guild");
        ground = Child<Sprite>("spr_ground");
        upperGround = Child<Sprite>("spr_upper_ground");
        FindEmblems();
    }

    protected override void Init()
    {
        SetupCurrentLanguageFont(charName);
        SetupCurrentLanguageFont(upperName);
        Empty();
        IsNameSeen = true;
        height = 0;
    }

    static bool IsGM(CharacterAi who) => who.nobleTitle == eNobleTitleType.GM;
    static bool IsManorOwner(CharacterAi who) => who.character.manorIdForTitle != 0;
    static bool HaveGuild(CharacterAi who) => who.guildId != 0;

    static bool IsSameGuild(CharacterAi who) => HaveGuild(who) && ZonePlayer.OwnCharacter is { } own && own.charAi.guildId == who.guildId;

    static string GetClassName(eCharacterClassType type) => type switch
    {
        eCharacterClassType.Melee => Localization.Get("Class_Warrior"),
        eCharacterClassType.Sword => Localization.Get("Class_Assassin"),
        eCharacterClassType.Range => Localization.Get("Class_Archer"),
        eCharacterClassType.Magic => Localization.Get("Class_Magician"),
        eCharacterClassType.AwakenMelee => Localization.Get("Class_Awaken_Warrior"),
        eCharacterClassType.AwakenSword => Localization.Get("Class_Awaken_Assassin"),
        eCharacterClassType.AwakenRange => Localization.Get("Class_Awaken_Archer"),
        eCharacterClassType.AwakenMagic => Localization.Get("Class_Awaken_Magician"),
        _ => null,
    } ?? "";

    void Empty()
    {
        charName.Text = upperName.Text = "";
        Paint(colorMe);
        DisableGuildEmblem();
    }

    void SetGMEmblemAndGuildName()
    {
        upperName.Text = "<GM>";
        ShowEmblem(guildEmblemRaw, GuildEmblems, "emblem_gm");
    }

    void SetNameFieldObject(CharacterAi who) => charName.Text = TextOf(who.characterStatData!.Base!.name);

    void SetNameMonster(CharacterAi who)
    {
        SetNameFieldObject(who);
        Paint(colorMonster);
        if (who.GetMobGrade() == (byte)eMonsterGrade.Elite)
            SetUpperNameText("UIElite");
    }

    void SetUpperNameText(string? key) => upperName.Text = TextOf(key);

    static string TextOf(string? key) => Localization.Get(key) ?? "";

    static void Underlay(Sprite plate, Label line) => plate.Width = line.Text.Length > 0 ? line.Width + 2 * Margin : 0;

    /// <summary>Fits the card's height, backgrounds and emblems to the texts.</summary>
    void PositionAdjust()
    {
        height = (charName.Text.Length > 0 ? charName.Height : 0) + (HasTitle ? upperName.Height : 0);
        var half = 0.5f * Width;
        Underlay(ground, charName);
        Underlay(upperGround, upperName);
        emblemsGO.LocalPosition = emblemsGO.LocalPosition with { X = -(half + guildEmblemHalfWidth + EmblemGap) };
    }
}
