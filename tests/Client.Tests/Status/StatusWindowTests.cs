/*
 * Clicks through the character status window and its neighbours, and checks both what is drawn and
 * what client and server hold. Tests first bring a hero into the game, change equipment or runes
 * through Stage or the buttons, and let frames pass so that replies and fades can finish. Those
 * about fades and the preview sample the window on every step, since a fault may last for a single
 * frame and be gone when the test looks.
 */
using Engine;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

public class StatusWindowTests : ItemGame
{
    const int RuneStone = 1331, StrengthRune = 1, LastStep = 41;

    /// <summary>Keeps the highest number of models that the object held at the end of a frame.</summary>
    sealed class DrawnFigures : Component, ILateFrame
    {
        public int Most { get; private set; }

        /// <summary>
        /// Runs late in the frame, when models exchanged during that frame have settled. Keeping
        /// the maximum preserves a short overlap that a look at the end of the test would miss.
        /// </summary>
        void ILateFrame.LateFrame() => Most = Math.Max(Most, Object.AllInChildren<ModelController>().Count);
    }

    static bool Shows(string path) => ScreenQuery.Objects(path).Count > 0;

    [Fact]
    public void The_selected_equipped_item_stays_selected_while_another_status_tab_is_shown()
    {
        EnterGrownTo(30);
        var axe = Stage.Wear(RareAxe);
        Click("btn_character1");
        Pass(0.5f);
        Click("tex_weapon");
        Click("PopupCharacterStatus/btn_tab2");
        Click("btn_page_prs2");
        Pass(1);
        Click("PopupCharacterStatus/btn_tab1");
        Assert.True(Shows("PopupCharacterStatus/lbl_itemName"));

        // The axe is still selected after the return to the first tab, so this second click on its
        // slot takes it off. Had the selection been lost, the click would merely select it again
        // and the axe would stay equipped.
        Click("tex_weapon");
        Pass(0.5f);
        Assert.False(Bags.IsEquipedItem(axe.mId));
        AssertBothSidesAgree();
    }

    [Fact]
    public void A_two_handed_weapon_is_faded_in_the_slot_of_the_second_hand()
    {
        const int sword = 1011100, shield = 3061100;
        EnterGrownTo(30);
        Stage.Wear(RareAxe);
        Click("btn_character1");
        Pass(0.5f);
        Assert.True(IsPlain("tex_weapon"));
        // The two-handed axe also fills the shield slot, where both the picture and the frame are
        // drawn faded. Wearing a sword and a shield below must make them plain again.
        Assert.False(IsPlain("tex_shield"));
        Assert.False(IsPlain("spr_equip_shield"));

        Stage.Wear(sword);
        Stage.Wear(shield);
        Pass(0.5f);
        Assert.True(IsPlain("tex_shield"));
        Assert.True(IsPlain("spr_equip_shield"));

        static bool IsPlain(string key) => UIManager.Find<PopupCharacterStatus>()!.GetUIEventObject<Widget>(key)!.FinalAlpha > 0.99f;
    }

    [Fact]
    public void Set_effects_glow_on_the_equipment_page_of_their_items()
    {
        EnterGrownTo(50);
        foreach (var piece in (int[])[2111400, 3011400, 4021400, 6011104, 6021104, 6031104, 6041104, 6051104, 6061104])
            Stage.Wear(piece);
        // Visits the second tab and its second page before returning, so the glow is checked after
        // widgets have been hidden and shown again.
        foreach (var button in (string[])["btn_character1", "PopupCharacterStatus/btn_tab2", "btn_page_prs2", "PopupCharacterStatus/btn_tab1"])
        {
            Click(button);
            Pass(1);
        }
        var popup = UIManager.Find<PopupCharacterStatus>()!;
        // The weapon is on the first equipment page and the ring on the second, so exactly one of
        // the two may glow at a time. The page change below must swap them.
        Assert.True(Glows(eEquipSlot.WeaponMain));
        Assert.False(Glows(eEquipSlot.Ring_L));

        Click("btn_page_pr2");
        Pass(1.5f);
        Assert.False(Glows(eEquipSlot.WeaponMain));
        Assert.True(Glows(eEquipSlot.Ring_L));
        Assert.True(popup.GetUIEventObject("set_effect_shard_fire_4")!.Object.ActiveInHierarchy);

        // The effect object may exist while it is hidden, so being active in the hierarchy counts,
        // not merely being found.
        bool Glows(eEquipSlot slot) => popup.GetSlotEffectParent(slot)!.Children.Any(child => child.Find("Hero/Set_01") is { Object.ActiveInHierarchy: true });
    }

    [Fact]
    public void The_helmet_can_be_hidden_and_shown_again_on_client_and_server()
    {
        const int silveredPlate = 3021300;
        EnterGrownTo(30);
        Stage.Wear(Helm);
        Stage.Wear(silveredPlate);
        Click("btn_character1");
        Pass(0.5f);
        // The button names give the state before the click: btn_helmet_on hides the helmet and
        // btn_helmet_off shows it again.
        foreach (var (button, isShown) in new[] { ("btn_helmet_on", false), ("btn_helmet_off", true) })
        {
            Click(button);
            Pass(0.5f);
            Assert.Equal(isShown, ((eEquipVisibilityFlag)Me.GetCharacterAi().equipView).HasFlag(eEquipVisibilityFlag.Helm));
            Assert.Equal(Player.Actor.Ai.equipView, Me.GetCharacterAi().equipView);
            var figure = UIManager.Find<PopupCharacterStatus>()!.Object.GetInChildren<HeroPreview>()!;
            // Looks at both the model in the zone and the one in the preview. Which hair model is
            // in use tells whether the helmet is drawn, as its name contains "helmet" in that
            // case.
            foreach (var model in new[] { Me.Model!.Object, figure.Object })
                Assert.Equal(isShown, model.GetInChildren<HairModelBase>()!.Name.Contains("helmet", StringComparison.Ordinal));
        }
    }

    [Fact]
    public void Hiding_the_costume_right_after_the_helmet_keeps_both_changes()
    {
        const eEquipVisibilityFlag both = eEquipVisibilityFlag.Helm | eEquipVisibilityFlag.Costume;
        Enter();
        Click("btn_character1");
        // The "on" buttons clear both flags, giving 0, and the "off" buttons set them again,
        // giving Helm and Costume together.
        foreach (var (state, expected) in new[] { ("on", 0), ("off", (int)both) })
        {
            // No frame passes between the two clicks, so the second is made before any reply to
            // the first. If it started from the old flags, it would undo the helmet change.
            foreach (var part in (string[])["helmet", "costume"])
                UIManager.Find<PopupCharacterStatus>()!.GetUIEventObject($"btn_{part}_{state}")!.SendMessageClick();
            Pass(0.5f);
            Assert.Equal((expected, expected), (Player.Character.Info.equipView, Me.GetCharacterAi().equipView));
        }
    }

    [Fact]
    public void The_hero_preview_never_draws_two_models_at_once()
    {
        EnterGrownTo(30);
        Click("btn_character1");
        Pass(0.5f);
        var place = UIManager.Find<PopupCharacterStatus>()!.Object.GetInChildren<HeroPreview>()!.Object;
        // The counter must be in place before the armour changes, or it would miss the frames in
        // which the models are exchanged.
        var drawn = place.AddComponent<DrawnFigures>();
        var before = Assert.Single(place.AllInChildren<ModelController>());
        Stage.Wear(3021300);
        Pass(0.5f);
        // A different model proves that the exchange took place; without that, a highest count of
        // one would say nothing.
        Assert.NotEqual(before, Assert.Single(place.AllInChildren<ModelController>()));
        Assert.Equal(1, drawn.Most);
    }

    [Fact]
    public void The_hero_preview_appears_only_after_its_window_has_faded_in()
    {
        var alphas = new List<float>();
        Enter();
        FrameLoop.Stepping += _ =>
        {
            // Samples the window's opacity just while a model exists in it. If no model ever
            // appeared, the list would stay empty and Min would throw, so the test cannot pass by
            // accident.
            if (UIManager.Shown<PopupCharacterStatus>() is { } popup && popup.Object.GetInChildren<ModelController>() != null)
                alphas.Add(popup.GetComponent<Widget>()!.FinalAlpha);
        };
        // The second round covers a window that has been opened and closed before, where a model
        // left from the first round could show too early.
        for (var opened = 0; opened < 2; opened++)
        {
            Click("btn_character1");
            Seconds(0.5f);
            Click("PopupCharacterStatus/btn_close");
            Seconds(0.5f);
        }
        Assert.InRange(alphas.Min(), 0.9f, 1);
    }

    [Fact]
    public void The_status_window_fades_in_even_when_first_opened()
    {
        var drawn = new List<float>();
        Enter();
        // Subscribing before the click catches the first step on which the window is shown.
        FrameLoop.Stepping += _ =>
        {
            if (UIManager.Shown<PopupCharacterStatus>() is { } popup)
                drawn.Add(popup.GetComponent<Widget>()!.FinalAlpha);
        };
        Click("btn_character1");
        Pass(0.5f);
        // The first sample must already be partly transparent, neither invisible nor solid. From
        // there the opacity may not fall, and it must end at exactly 1.
        Assert.InRange(drawn[0], 0.2f, 0.6f);
        Assert.Equal(drawn.Order(), drawn);
        Assert.Equal(1, drawn[^1]);
    }

    [Fact]
    public void A_stat_rune_can_be_raised_with_stones_up_to_its_last_step()
    {
        EnterGrownTo(30);
        Click("btn_character1");
        Click("PopupCharacterStatus/btn_tab3");
        Click("CardStatRune00");
        Assert.Equal("+0.5", UIManager.Find<PopupStatRuneUp>()!.GetLabel("lbl_totalStatValue"));
        // Without stones the click must be stopped on the client, so no request may have been
        // sent.
        Click("btn_levelup");
        Assert.Empty(Sent<CS_StatRune_Use>());

        Stage.Give(RuneStone, 400);
        Frames(3);
        // Starts at step 1 and raises the rune 40 times, which ends at step 41. The table decides
        // which button is offered: steps with isUpgrade 1 use btn_gradeup, the others btn_levelup.
        for (var step = 1; step < LastStep; step++)
        {
            Click(DataManager.Instance.loaderStatRune.GetStatRuneData(StrengthRune, step)!.isUpgrade == 1 ? "btn_gradeup" : "btn_levelup");
            Frames(2);
        }
        Assert.Equal(LastStep, Player.Character.Runes[StrengthRune]);
        Assert.True(Sees("[MAX]"));
        Assert.True(Shows("lbl_curLevel_on_rune1"));
        Assert.False(Shows("btn_levelup"));
        AssertBothSidesAgree();
    }

    [Fact]
    public void Skills_are_learned_in_the_window_by_points_and_from_a_book()
    {
        EnterGrownTo(30);
        // A book id of 0 marks the skill that is learned by points.
        foreach (var (skillId, book) in new[] { (106, 0), (108, 1161) })
        {
            WindowSkillManager.DefaultSelectSkillData = DataManager.Instance.GetSkillData(skillId, 1);
            UIManager.Open<WindowSkillManager>();
            Pass(0.5f);
            if (book != 0)
            {
                // The skill cannot be learned yet, so the disabled button stands in the place of
                // btn_get. Once the book has arrived, Refresh makes the window look at the bag
                // again.
                Click("btn_get_disable");
                Stage.Give(book);
                Frames(3);
                UIManager.Refresh<WindowSkillManager>();
            }
            Click("btn_get");
            Pass(0.3f);
            Click("btn_ok2");
            Pass(0.5f);
            Assert.True(SkillManager.instance.IsHaveSkill_BySkillId(skillId));
            // Closing the window lets the next round open it anew with its own selected skill.
            Click("PopupTopbar/btn_close");
        }
        AssertBothSidesAgree();
    }

    [Fact]
    public void A_player_profile_shows_nothing_of_the_previous_player()
    {
        Enter();
        PopupDetailInfoCharacter.Open(new() { name = "Bran", characterId = 1, guildName = "Oaks", emblemId = 1, loggedIn = true }, default);
        Pass(0.5f);
        Assert.True(Shows("tex_emblemIcon"));
        Assert.True(Shows("btn_requestFriend"));
        Assert.True(Shows("btn_requestParty"));

        // The second profile is the player's own and has no emblem, so the emblem and the request
        // buttons from Bran's profile must disappear although the same popup is used again.
        PopupDetailInfoCharacter.Open(new() { name = Player.Name, characterId = 1, guildName = "Elms", loggedIn = true }, default);
        Pass(0.5f);
        Assert.True(Shows("obj_moveToMember"));
        Assert.DoesNotContain(["tex_emblemIcon", "btn_requestFriend", "btn_requestParty", "btn_moveToMember"], Shows);
    }
}
