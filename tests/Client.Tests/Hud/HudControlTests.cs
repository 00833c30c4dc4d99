/*
 * Drives the touch controls of the HUD in a running zone and checks how the hero, his target and
 * the labels answer; the last test compares portraits instead. EnterAlone empties the zone first,
 * so the characters near the hero are those a test spawns itself. Input goes in as touches through
 * Finger, which runs two frames after each one, or as clicks. Game time must then pass through
 * Seconds or Until before a result is read.
 */
using System.Numerics;
using Engine;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

/// <summary>Tests what the joystick, the attack button, skill buttons and toggles do when touched.</summary>
public sealed class HudControlTests : HudGame
{
    [Fact]
    public void The_joystick_appears_when_touched_and_moves_the_hero_until_it_is_hidden()
    {
        EnterAlone();
        var stick = Part<WidgetHudJoystick>();
        var ground = stick.GetUIEventObjectMust<Widget>("spr_base");
        var start = Me.GetLocomotion().Position;
        Assert.InRange(ground.Alpha, 0, 0.1f);
        Finger(stick, "spr_base");
        // The knob follows the finger only up to 40 units: offsets of 100 and 50 both give 40,
        // while 30 passes unchanged.
        foreach (var (finger, knob) in new[] { (100, 40), (50, 40), (30, 30) })
        {
            Finger(stick, "spr_base", finger);
            Assert.Equal(new Vector3(knob, 0, 0), stick.direction);
        }
        Seconds(0.5f);
        Assert.True(ground.Alpha > 0.5f);
        Assert.True(Vector3.Distance(start, Me.GetLocomotion().Position) > 1);

        // The finger is still down here, so hiding the stick alone has to end the movement. The
        // hero gets 0.3 seconds to come to rest before his position is taken as the reference.
        stick.Hide();
        Seconds(0.3f);
        var stop = Me.GetLocomotion().Position;
        Seconds(0.5f);
        Assert.Equal(stop, Me.GetLocomotion().Position);
        Assert.Equal(eMoveController.None, ZonePlayer.Instance.ControllerType);
    }

    [Fact]
    public void The_joystick_works_on_a_narrow_screen_while_a_new_level_is_shown()
    {
        EnterAlone(1);
        Screen.SetSize(1440, 1080);
        Stage.Level(5);
        Frames(2);
        // The popup must be open at the moment of the touch, or the check below would say nothing
        // about the two together.
        Assert.NotNull(UIManager.Shown<PopupLevelupState>());
        Finger(Part<WidgetHudJoystick>(), "spr_base");
        Assert.Equal(eMoveController.Joystick, ZonePlayer.Instance.ControllerType);
    }

    [Fact]
    public void A_click_on_the_joystick_selects_the_character_behind_it()
    {
        EnterAlone();
        var stick = Part<WidgetHudJoystick>();
        var centre = CenterOf(stick.GetUIEventObject("spr_base")!.Object);
        // Searches the 41 by 41 whole offsets around the hero for the point whose projection lies
        // nearest to the joystick's centre. Points without a positive depth are dropped first,
        // because a projection from behind the camera could look close by mistake.
        var (east, north) = (from x in Enumerable.Range(-20, 41) from z in Enumerable.Range(-20, 41) select (x, z))
            .Where(static at => Camera.Main!.WorldToScreen(At(at.x, at.z)).Z > 0)
            .MinBy(at => Vector2.Distance(Camera.Main!.WorldToScreen(At(at.x, at.z)).AsVector2(), centre));
        var slime = Meet(Slime, east, north);
        // Pressing and lifting at the same spot makes a click instead of a drag.
        Finger(stick, "spr_base");
        Finger(stick, "spr_base", isDown: false);
        Assert.Equal(slime, ZonePlayer.Instance.pickingZCC.Get());

        static Vector3 At(int east, int north) => Me.Transform.Position + new Vector3(east, 0.4f, north);
    }

    [Fact]
    public void Dragging_the_attack_button_selects_a_target_and_tapping_it_attacks()
    {
        EnterAlone();
        // Offsets along the camera's right side put two slimes where a drag to the right points,
        // at 4 and 9 units. The third stands 3 units to the left: it is the nearest of them, so a
        // choice by distance alone would pick it and fail.
        var right = ZoneCameraMain.Instance.Transform.Right;
        var near = Meet(Slime, right.X * 4, right.Z * 4);
        Meet(Slime, right.X * 9, right.Z * 9);
        Meet(Slime, right.X * -3, right.Z * -3);
        Finger(Buttons, "btn_attack");
        Finger(Buttons, "btn_attack", 120);
        Finger(Buttons, "btn_attack", 120, isDown: false);
        Seconds(1);
        Assert.Equal(near, ZonePlayer.Instance.pickingZCC.Get());
        // Full health after a second shows that the drag selected the slime without attacking it.
        Assert.Equal(1, near.GetHPRate());

        Press(Buttons, "btn_attack");
        // A slime that is already gone counts as hit, because its health can no longer be read.
        Until(() => near == null || near.GetHPRate() < 1);
    }

    [Fact]
    public void A_skill_button_shows_its_cooldown_and_a_long_press_toggles_automatic_use()
    {
        EnterAlone();
        ZonePlayer.Instance.Pick(Meet(Elite, 0, 1.5f), isAuto: false, isInteraction: false);
        var skills = Part<WidgetHudSkill>();
        var card = skills.GetUIEventObject("btn_skill1")!.GetInChildren<CardHudSkill>()!;
        // Emptying the passive slot must not destroy the card of the first skill.
        skills.SetSkillButton(eSkillSlot.Passive, skill: null, _ => { });
        Assert.True(card.IsValid);

        Finger(skills, "btn_skill1");
        // Holding for 0.7 seconds makes this a long press. It leaves automatic use off in the save
        // and on the card, and the empty cooldown label shows that lifting the finger did not cast
        // the skill.
        Seconds(0.7f);
        Finger(skills, "btn_skill1", isDown: false);
        Seconds(1);
        Assert.False(GameConfig.Character!.serverSave.autoUseSkill1);
        Assert.False(card.GetVisible("spr_toggle_on"));
        Assert.Equal("", card.GetLabel("lbl_coolTime"));

        Press(card.Object);
        // The cooldown has to be seen starting first, since the label is still empty and would
        // fulfil the second wait at once.
        Until(() => card.GetLabel("lbl_coolTime") != "");
        Until(() => card.GetLabel("lbl_coolTime") == "");
    }

    [Fact]
    public void The_auto_play_button_always_shows_the_state_of_auto_play()
    {
        EnterAlone();
        var bar = Part<WidgetActionBtnBottom>();
        Click("btn_autoplay");
        Assert.True(bar.GetVisible("lbl_autoplay_on"));
        Assert.True(bar.GetVisible("eff_autoplay"));
        // Auto play ends through code here, so the label has to follow the state and not the
        // click.
        ZonePlayer.Instance.ClearAutoPlay(false);
        Assert.True(bar.GetVisible("lbl_autoplay_off"));
        Assert.False(bar.GetVisible("eff_autoplay"));

        Click("btn_hold_off");
        Assert.True(ZonePlayer.Instance.GetHold());
        Click("btn_ride");
        Assert.Equal(Text("UIViehicleMsgNoViehicleItem"), ToastMessage);

        // The destroyed buttons of the last zone must not receive auto play events.
        Play(Stage.Travel(Village));
        Click("btn_autoplay");
    }

    [Fact]
    public void The_counterattack_button_is_shown_for_ten_seconds_after_the_latest_attack()
    {
        EnterAlone();
        var first = Stage.Spawn(Slime, 0, 9);
        var second = Meet(Slime, 2, 9);
        Buttons.RefreshCounterBtn(first.Id);
        Buttons.CountBtnOff();
        // The time counts from this call: the button is still there after 9 seconds and gone after
        // 10.2.
        Buttons.RefreshCounterBtn(second.GetCharacterAi().zId);
        // The first attacker dies while the button belongs to the second, which must not hide it
        // early.
        Stage.Run(() => Stage.Server.Fight.Slay(first, Player.Actor));
        Seconds(9, 0.1f);
        Assert.True(Sees("Hud_Counter"));
        Seconds(1.2f, 0.1f);
        Assert.False(Sees("Hud_Counter"));

        Buttons.RefreshCounterBtn(second.GetCharacterAi().zId);
        Click("btn_counter");
        Assert.Equal(second, ZonePlayer.Instance.pickingZCC.Get());
    }

    [Fact]
    public void Each_hairstyle_has_its_own_portrait()
    {
        EnterAlone();
        var colors = DataManager.Instance.loaderHairColor;
        foreach (var (characterId, styles) in new[] { (1, colors.HairColors1), (12, colors.HairColors2), (3, colors.HairColors3), (14, colors.HairColors4) })
        {
            // The set drops duplicates, so it has as many faces as there are styles only if no two
            // styles share one.
            var faces = styles!.Keys.Select(style => CharacterUtil.GetCharacterFace(characterId, style)).ToHashSet();
            Assert.Equal(styles.Count, faces.Count);
            Assert.All(faces, face => Assert.NotNull(UIResources.Load<Texture>(string.Format(UIName.PATH_COMMON, face))));
        }
    }
}
