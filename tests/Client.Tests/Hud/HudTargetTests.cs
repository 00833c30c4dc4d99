/*
 * Places monsters, merchants and other players around the character, selects them by call, key or
 * button, and compares the target's frame, the target list and the radar with the positions in the
 * zone. ZonePlayer holds the selected target in pickingZCC, and the widgets are expected to follow
 * it. Targets for the tab key are placed along the camera's forward direction, so that they lie in
 * view at known distances. ListedTargets reads the list as the player sees it, from the first card
 * to the last.
 */
using System.Numerics;
using Engine;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

/// <summary>Tests how targets are selected, and what the target's frame, the list of targets and the radar show.</summary>
public sealed class HudTargetTests : HudGame
{
    /// <summary>
    /// Side length of the Meadow's map. It turns a share of the map picture into a position: 0.5 is
    /// 200.
    /// </summary>
    const float MeadowMetres = 400;

    [Fact]
    public void Each_kind_of_target_has_its_frame_with_name_and_distance()
    {
        EnterAlone();
        var info = Part<WidgetHudTargetInfo>();
        // Each kind has its own frame and its own name label, told apart by the suffix, while the
        // distance label is common to all.
        foreach (var (id, frame, suffix) in new[] { (Slime, "obj_basic", ""), (Elite, "obj_elite", "_elite"), (ActBoss, "obj_boss", "_boss"), (Merchant, "obj_npc", "_npc") })
        {
            var target = Meet(id, 0, 14);
            ZonePlayer.Instance.Pick(target, isAuto: false, isInteraction: false);
            Assert.True(info.Object.ActiveInHierarchy && info.GetVisible(frame), frame);
            Assert.Equal(UIWidgetCharacterStatus.NameOf(target), info.GetLabel("lbl_name" + suffix));
            // The cast cuts the fraction off instead of rounding, so 13.9 is shown as "13m".
            Assert.Equal($"{(int)Me.GetCharacterAi().Distance(target.GetCharacterAi())}m", info.GetLabel("lbl_distance"));
        }
        ZonePlayer.Instance.ReleasePickingZCC();
        Assert.False(info.Object.ActiveInHierarchy);
    }

    [Fact]
    public void Another_player_has_a_menu_without_trade_in_this_edition()
    {
        EnterAlone();
        var other = Stage.Bot("Mira");
        Frames(4);
        ZonePlayer.Instance.Pick(Shown(other.Player.Actor), isAuto: false, isInteraction: false);
        Click("obj_target");
        Assert.True(Sees("Hud_TargetWhisper"));
        Assert.True(Sees("UIChatFilterOnButton"));
        Assert.False(Sees("Hud_TargetTrade"));
        Click("obj_target");
        Assert.False(Sees("Hud_TargetWhisper"));
        Click("obj_target");
        PressBack();
        Assert.False(Sees("Hud_TargetWhisper"));
        // The back key is used up by closing the menu and must not open a message box as well.
        Assert.False(IsBoxShown);

        Click("obj_target");
        Click("btn_black");
        // The button drops the target and hides its frame. When the same player is picked again,
        // the menu offers the opposite button, so the choice was kept.
        Frames(8);
        Assert.False(Part<WidgetHudTargetInfo>().Object.ActiveInHierarchy);
        ZonePlayer.Instance.Pick(Shown(other.Player.Actor), isAuto: false, isInteraction: false);
        Click("obj_target");
        Assert.True(Sees("UIChatFilterOffButton"));
    }

    [Fact]
    public void The_tab_key_selects_the_targets_in_turn_even_if_their_list_is_collapsed()
    {
        EnterAlone();
        Part<WidgetHudPicking>().OnPageOpen(false);
        var ahead = ZoneCameraMain.Instance.Transform.Forward;
        var slimes = new[] { 5, 8, 11 }.Select(way => Meet(Slime, ahead.X * way, ahead.Z * way)).ToArray();
        var picked = new List<ZoneCharacterControl?>();
        // Three slimes and four presses: the last one has to come back to the nearest slime.
        for (var i = 0; i < 4; i++)
        {
            // The key goes down and up before a frame runs. Even such a short press must count,
            // and count once.
            Input.FeedKey(Key.Tab, down: true);
            Input.FeedKey(Key.Tab, down: false);
            Frames(3);
            picked.Add(ZonePlayer.Instance.pickingZCC.Get());
        }
        Assert.Equal([.. slimes, slimes[0]], picked);
    }

    [Fact]
    public void The_tab_button_selects_the_targets_in_turn()
    {
        EnterAlone();
        var ahead = ZoneCameraMain.Instance.Transform.Forward;
        var slimes = new[] { 5, 8, 11 }.Select(way => Meet(Slime, ahead.X * way, ahead.Z * way)).ToArray();
        Click("btn_pageUp");
        // A set ignores the order. Three presses still have to reach three different slimes, or
        // the set would be too small.
        var picked = new HashSet<ZoneCharacterControl?>();
        for (var i = 0; i < 3; i++)
        {
            Click("btn_tab");
            picked.Add(ZonePlayer.Instance.pickingZCC.Get());
        }
        Assert.Equal([.. slimes], picked);

        Click("WidgetHudRadar/btn_hide");
        // A change of zone rebuilds the HUD, but the list must stay open and the radar folded as
        // the player left them.
        Play(Stage.Travel(Village));
        Assert.True(Part<WidgetHudPicking>().GetVisible("obj_container"));
        Assert.False(Part<WidgetHudRadar>().GetVisible("obj_radarcontents"));
    }

    [Fact]
    public void The_target_list_shows_the_current_enemy_once_after_the_tab_key_selected_it()
    {
        EnterAlone();
        var ahead = ZoneCameraMain.Instance.Transform.Forward;
        var boss = Meet(ActBoss, ahead.X * 5, ahead.Z * 5);
        var slime = Meet(Slime, ahead.X * 12, ahead.Z * 12);
        Part<WidgetHudPicking>().OnPageOpen(true);
        Press(Key.Tab);
        Click("btn_attack");
        Seconds(5);
        // The boss is both the current enemy and a target in view, and must not fill two cards.
        // The two unused cards give null.
        Assert.Equal([boss, slime, null, null], ListedTargets());
        Press(Key.Tab);
        Assert.Equal(slime, ZonePlayer.Instance.pickingZCC.Get());
    }

    [Fact]
    public void The_target_list_shows_an_enemy_once_after_the_player_has_stopped_fighting_it()
    {
        EnterAlone();
        var ahead = ZoneCameraMain.Instance.Transform.Forward;
        var boss = Meet(ActBoss, ahead.X * 5, ahead.Z * 5);
        var slime = Meet(Slime, ahead.X * 12, ahead.Z * 12);
        Part<WidgetHudPicking>().OnPageOpen(true);
        ZonePlayer.Instance.SetCurEnemy(boss, isAuto: false);
        // The player gives up the boss, which stays in view. It must return to the candidates
        // without also staying listed as the enemy.
        ZonePlayer.Instance.ResetCurEnemy();
        Part<WidgetHudPicking>().RefreshCandidateList();
        Assert.Equal([boss, slime, null, null], ListedTargets());
    }

    /// <summary>
    /// Keeps the order of the cards and gives null for a card without a target, so the expected
    /// lists are filled up with null to four entries.
    /// </summary>
    static IEnumerable<ZoneCharacterControl?> ListedTargets() => Part<WidgetHudPicking>().Object.AllInChildren<CardHudPicking>(false).Select(card => card.Zcc);

    [Theory]
    [InlineData("한국어")]
    [InlineData("English")]
    [InlineData("中文")]
    public void The_name_of_each_place_can_be_read_below_the_radar(string language)
    {
        EnterAlone();
        Localization.Language = language;
        var radar = Part<WidgetHudRadar>();
        var name = radar.GetUIEventObjectMust<Label>("lbl_mylocation");
        foreach (var area in DataManager.Instance.loaderZoneSetting.GetZoneSettingData().Values.SelectMany(static zone => zone.areaSettingData))
        {
            radar.SetAreaName(area.areaNameKey, eAreaPKType.Normal);
            // A long name may be shrunk to fit, but not below size 15, and it must not be cut off.
            Assert.False(name.IsCut || name.ShownSize < 15, $"{name.Text}: {name.ShownSize}");
        }
    }

    [Fact]
    public void The_radar_shows_characters_in_range_and_the_direction_of_distant_positions()
    {
        EnterAlone();
        var radar = Part<WidgetHudRadar>();
        var near = Meet(Merchant, 9, 0);
        Meet(Merchant, 28, 0);
        Stage.Bot("Stranger");
        Seconds(0.3f);
        // Only the merchant 9 away gets a point, neither the one 28 away nor the other player.
        var mark = Assert.Single(radar.Object.AllInChildren<UIRadarPoint>());
        // The radar draws a metre as 2.66666 units, so 9 metres to the east become about 24 units
        // to the right.
        Assert.Equal((near.GetLocomotion().Position - Me.GetLocomotion().Position).X * 2.66666f, mark.Transform.LocalPosition.X, 0.01f);

        var map = radar.GetUIEventObjectMust<TextureWidget>("tex_map");
        var own = Me.GetLocomotion().Position;
        Assert.Equal(own.X, map.Part.Center.X * MeadowMetres, 0.1f);
        // The picture counts Y from the opposite side to the zone's Z, hence the 1 minus: a centre
        // at 0.75 stands for Z = 100.
        Assert.Equal(own.Z, (1 - map.Part.Center.Y) * MeadowMetres, 0.1f);

        // The merchant stands in the east, so the arrow points to the right.
        Me.LookAt(near.GetLocomotion().Position);
        Seconds(0.3f);
        // Turns an upward vector by the arrow's rotation. An X of 1 means that it points exactly
        // right.
        var arrow = Vector3.Transform(Vector3.UnitY, radar.GetUIEventObjectMust<Transform>("Player").LocalRotation);
        Assert.Equal(1, arrow.X, 0.01f);

        // The position lies straight south and beyond the radar's range, so the mark is held at
        // the edge below the centre. It lasts 2.5 seconds and must be gone after the 3.1 waited
        // below.
        radar.NotifyDirectionMark(Me.Transform.Position with { Z = 0 }, Color.White, 2.5f);
        Assert.Equal(-26.92f, Part<CardDirectionMarkInRadar>().Transform.LocalPosition.Y, 0.01f);
        Seconds(3.1f);
        Assert.Empty(UI.GetUIList().OfType<CardDirectionMarkInRadar>());
    }
}
