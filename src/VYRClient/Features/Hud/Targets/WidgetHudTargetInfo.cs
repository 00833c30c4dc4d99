/*
 * Shows one target at a time, held in zccRef, which the menu's methods read too. InitCharacter is
 * the entry point: it stores the target, closes the menu, lets RefreshUI choose a frame and hand
 * that frame's labels and HP bar to the status component, and then starts a coroutine that updates
 * the distance. Disabling the widget stops the coroutine and hides the menu.
 */
using System.Collections;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The frame of the selected target: name, level, HP and distance.</summary>
public partial class WidgetHudTargetInfo : UIVYRWidget
{
    /// <summary>
    /// Has to contain each suffix that FrameOf can return, because RefreshUI shows a frame only if
    /// its entry equals that suffix.
    /// </summary>
    static readonly string[] Frames = ["", "_elite", "_boss", "_eliteboss", "_npc", "_fieldobj"];
    static readonly string[] EmblemShapes = ["emblem_a", "emblem_b", "emblem_c"];

    readonly ZCCRef zccRef = new();
    UIWidgetCharacterStatus widgetCharStatus = null!;
    Coroutine? CoShowDistance;

    [PublicAPI] public ZoneCharacterControl? GetTargetZcc() => zccRef.Get();

    /// <summary>Shows the frame of a character; null hides it.</summary>
    public void InitCharacter(ZoneCharacterControl? zcc)
    {
        // Set before the menu call below, which reads the target from here.
        zccRef.Set(zcc);
        ShowTargetExpandMenu(forceInVisible: true); // closes the menu
        // Runs before the status component's InitCharacter, so that the component already holds
        // the labels and bar of the new frame.
        if (zcc != null)
            RefreshUI(zcc.GetCharacterAi());
        widgetCharStatus.InitCharacter(zcc);
        HudUtil.Stop(ref CoShowDistance);
        SetLabel("lbl_distance", "");
        if (zcc != null && Object.ActiveInHierarchy)
            CoShowDistance = StartCoroutine(ShowDistanceWithTarget());
    }

    public override void Refresh() => widgetCharStatus.ShowName();

    public override void OnDisableUI()
    {
        HudUtil.Stop(ref CoShowDistance);
        if (!FrameLoop.IsQuitting && TryGetUIEventObject("obj_expand", out var menu))
            menu.Object.SetActive(false);
    }

    protected override void OnInit() => widgetCharStatus = Object.GetOrAdd<UIWidgetCharacterStatus>();

    /// <summary>Returns the key suffix of the frame for this kind of character, such as "_boss".</summary>
    static string FrameOf(CharacterAi ai)
    {
        if (ai.IsMonster())
        {
            var grade = (eMonsterGrade)ai.GetMobGrade();
            // Converts an event monster's grade to the normal grade.
            if (grade is >= eMonsterGrade.EventBossStart and <= eMonsterGrade.EventBossEnd)
                grade -= eMonsterGrade.EventBossStart - eMonsterGrade.Normal;
            // After the shift above, EventBossStart + 1 is matched as Normal + 1. Grades without a
            // case of their own depend on IsBossMonster.
            return grade switch
            {
                eMonsterGrade.Normal => "",
                eMonsterGrade.Elite => "_elite",
                eMonsterGrade.ZoneBoss => "_boss",
                eMonsterGrade.FieldRaidBoss or eMonsterGrade.WorldRadeBoss => "_eliteboss",
                _ => ai.IsBossMonster() ? "_boss" : "",
            };
        }
        // Players, characters without stat data and those that are neither friendly nor peaceful
        // NPCs get the basic frame.
        if (ai.IsUser() || ai.GetCharacterStatData() is null || ai.CalcRelationship() is not (eRelationship.FriendlyNPC or eRelationship.PeaceNPC))
            return "";
        return ai.IsFieldObject() ? "_fieldobj" : "_npc";
    }

    void RefreshUI(CharacterAi ai)
    {
        var suffix = FrameOf(ai);
        foreach (var frame in Frames)
            SetVisible(frame.Length == 0 ? "obj_basic" : "obj" + frame, frame == suffix);
        widgetCharStatus.characterName = GetUIEventObject<Label>("lbl_name" + suffix);
        widgetCharStatus.progressHP = GetUIEventObject<ProgressBar>("pgr_hp" + suffix);
        widgetCharStatus.labelHP = GetUIEventObject<Label>("lbl_hp" + suffix);
        widgetCharStatus.labelLevel = GetUIEventObject<Label>("lbl_level" + suffix);
        var hasEmblem = ai.IsUser() && ai.emblemId != 0;
        ShowEmblem(hasEmblem ? DataManager.Instance.GetLoader<LoaderGuild>(eLoaderType.LoaderGuild)?.GetGuildEmblemData(ai.emblemId) : null);
    }

    void ShowEmblem(GuildEmblemData? emblem)
    {
        SetVisible("obj_guildmark", emblem is not null);
        // An Img containing "emblem_b" gives 1, which shows tex_guild_mark2. Without an emblem or
        // a matching name the result is -1, which hides all three textures.
        var shape = Array.FindIndex(EmblemShapes, name => emblem?.Img?.Contains(name, StringComparison.Ordinal) == true);
        for (var i = 0; i < EmblemShapes.Length; i++)
            SetVisible($"tex_guild_mark{i + 1}", i == shape);
        if (shape >= 0)
            SetTexture($"tex_guild_mark{shape + 1}", HudUtil.PathOf(UIName.PATH_GUILD_EMBLEM, emblem!.Img));
    }

    IEnumerator ShowDistanceWithTarget()
    {
        // Starts at -1 so that the first pass writes the label even at 0 metres.
        var shown = -1;
        while (true)
        {
            var metres = (int)HudUtil.DistanceTo(zccRef.Get());
            if (metres != shown)
                SetLabel("lbl_distance", $"{metres}m");
            shown = metres;
            yield return Waiters.Seconds(1);
        }
    }
}
