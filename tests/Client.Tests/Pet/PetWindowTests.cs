/*
 * Drives the pet window through its three modes: the basic list with registering and summoning,
 * mixing and awakening. Tests set up pets and items on the server, press cards and buttons as a
 * player would, and read labels, toasts and sent requests. Mixing and awakening play an effect
 * that locks the window for a while, so several tests check that lock and block are gone
 * afterwards. AssertSamePets then confirms that the client holds the same pets as the server.
 */
using System.Numerics;
using Engine;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

public class PetWindowTests : PetGame
{
    static int Selected => Window.SelectedPetCard!.petdata!.id;

    [Fact]
    public void The_pet_list_starts_with_the_registered_pet_and_is_sorted_by_grade()
    {
        Enter();
        Stage.GivePet(Wolf);
        OpenPets();
        // All 20 pets are listed in the order of their ids, although only the wolf is owned.
        Assert.Equal(Enumerable.Range(1, 20), Cards.Select(card => card.petdata!.id));
        Choose(Wolf);
        Click("btn_register_off");
        Until(() => Mine.registeredPetId == Wolf);
        Choose(Cat);
        Click("sort_appear_toggle");
        // The registered wolf stays in front whatever its grade, and the other cards follow from
        // the highest grade down. Sorting must not change the selection.
        Assert.Equal([Wolf, StarDragon, 18, Drake], Cards.Take(4).Select(card => card.petdata!.id));
        Assert.Equal(Cat, Selected);
        Click("btn_lefttab3");
        Assert.Equal([Wolf, Owl, 9, 10, 11], Cards.Select(card => card.petdata!.id));
        // The cat is not in this tab, so the selection moves to the first card. The table's own
        // list must still begin with the owl: the window puts the wolf first without reordering
        // the shared data.
        Assert.Equal((Wolf, Owl), (Selected, DataManager.Instance.GetPetRankData(eItemGrade.Rare)![0].id));
        Click("btn_register_on");
        Until(() => Mine.registeredPetId == 0);
        Assert.Equal(Wolf, Selected);
    }

    [Fact]
    public void The_pet_window_shows_name_and_model_of_the_last_selected_pet()
    {
        Enter();
        var egg = Stage.Give(FoxEgg)!;
        OpenPets();
        Card(Griffin).OnClick();
        // The second click follows before any frame has passed, so the griffin's model must not
        // stay or turn up next to the owl's.
        Card(Owl).OnClick();
        Pass(1);
        Assert.Equal(Localization.Get("Pet_7"), Window.GetLabel("lbl_petName"));
        Assert.StartsWith("t_owl", Assert.Single(Window.Object.AllInChildren<PetModelController>(true)).Object.Name);
        Choose(Fox);
        // The fox is selected but not yet owned. Hatching it must update the card in the open
        // window and keep it selected.
        Send(new CS_ItemUse { useItem_mId = egg.mId, useItemCount = 1 });
        Assert.True(Card(Fox).GetVisible("tex_icon_on"));
        Assert.True(Card(Fox).GetVisible("spr_select"));
        AssertSamePets();
    }

    [Fact]
    public void One_click_selects_a_pet_while_the_awakening_bonuses_are_shown()
    {
        Enter();
        OpenPets(WindowPet.ePetMode.Awaken);
        Click("btn_awakenInfo");
        Click("btn_awaken_disable");
        AssertToast("UIPetNoActivation");
        Choose(Cat);
        Assert.Equal((Cat, false), (Selected, Window.GetVisible("obj_awakenInfo")));
        // A press on any of these areas must close the bonuses, including the button that opened
        // them. They are opened again for each area.
        foreach (var key in (string[])["pane_pet", "pane_pets", "pane_awakenInfo", "btn_lefttab3", "btn_awakenInfo"])
        {
            Click("btn_awakenInfo");
            Assert.True(Window.GetVisible("obj_awakenInfo"));
            Press(NearCorner(Window.GetUIEventObjectMust<Widget>(key)));
            Assert.False(Window.GetVisible("obj_awakenInfo"), key);
        }

        // The corner of a pane is empty.
        static Vector2 NearCorner(Widget area) => UICamera.Current!.WorldToScreenPoint(area.WorldCorners.LowerLeft) + new Vector2(8);
    }

    /// <summary>
    /// The player has two foxes, one stag and three star dragons, but no scroll or stone. Without a
    /// button, choosing the card must already show the reason. Three presses on the fox can add
    /// only two copies, so the mix button stays disabled.
    /// </summary>
    [Theory]
    [InlineData(WindowPet.ePetMode.Basic, new[] { Cat }, "btn_summon_disable", "UIPetNoActivation")]
    [InlineData(WindowPet.ePetMode.Basic, new[] { Fox }, "btn_summon_disable", "UIPetNoScroll")]
    [InlineData(WindowPet.ePetMode.Mix, new[] { Cat }, null, "UIPetNoSummon")]
    [InlineData(WindowPet.ePetMode.Mix, new[] { StarDragon }, null, "UIPetNoPetMix")]
    [InlineData(WindowPet.ePetMode.Mix, new[] { Fox, Stag }, null, "UIPetPetMixCondition1")]
    [InlineData(WindowPet.ePetMode.Mix, new[] { Fox, Fox, Fox }, "btn_mix_disable", "Ui_Pet_PetMix_NoMixText1")]
    [InlineData(WindowPet.ePetMode.Mix, new int[0], "btn_auto", "UI_Pet_PetMix_AutoFailText1")]
    [InlineData(WindowPet.ePetMode.Awaken, new[] { Fox }, "btn_awaken_disable", "UI_Pet_PetNoAwakenPet")]
    [InlineData(WindowPet.ePetMode.Awaken, new[] { Stag }, "btn_awaken_disable", "UIPetNoAwakenScroll")]
    public void An_unavailable_pet_action_shows_the_reason(WindowPet.ePetMode mode, int[] chosen, string? button, string reason)
    {
        Enter();
        Stage.GivePet(Fox, 2);
        Stage.GivePet(Stag);
        Stage.GivePet(StarDragon, 3);
        OpenPets(mode);
        Choose(chosen);
        if (button is not null)
            Click(button);
        AssertToast(reason);
    }

    [Fact]
    public void Manually_chosen_pets_keep_their_slots_in_a_mix()
    {
        Enter();
        foreach (var pet in (int[])[Fox, Cat, Rabbit])
            Stage.GivePet(pet, 2);
        OpenPets(WindowPet.ePetMode.Mix);
        Choose(Fox, Cat);
        // Takes the fox out of the first slot again. The cat must keep its slot instead of moving
        // up, so the two rabbits fill the gap and the last slot.
        Press(Window.GetUIEventObject("tex_petIcon1")!.GetInChildren<CardPetInven>()!.Object);
        Choose(Rabbit, Rabbit);
        Assert.Equal(Localization.Get("Pet_2"), Window.GetLabel("lbl_materialpet_name1"));
        Confirm("btn_mix");
        // Changing the tab while the mix runs must not take the window out of mix mode or leave it
        // locked.
        PopupMenuSide.ChangeTab(0);
        Until(() => UIManager.IsShown<PopupPetResult>());
        Assert.Equal(new Dictionary<int, int> { [Cat] = 1, [Rabbit] = 2 }, Assert.Single(Sent<CS_PetMix>()).mixPetDic);
        Assert.True(Window.GetVisible("obj_mix_l"));
        Assert.False(UI.IsLockStack());
        Assert.False(Window.GetVisible("obj_block"));
        AssertSamePets();
    }

    [Fact]
    public void Auto_selection_for_a_pet_mix_takes_multiples_of_three()
    {
        Enter();
        // Seven foxes give 6 and 26 owls give 24. These 30 pets make 10 mixes, the number expected
        // in the stack label.
        Stage.GivePet(Fox, 7);
        Stage.GivePet(Owl, 26);
        OpenPets(WindowPet.ePetMode.Mix);
        Click("btn_auto");
        // One step down and one step up must cancel out, and selecting again under another tab
        // must not disturb the total.
        Click("btn_mix_minus");
        Click("btn_mix_plus");
        Click("btn_lefttab5");
        Click("btn_auto");
        Click("btn_lefttab1");
        // These 20 offers exist before the mix, so the label would exceed 10 if it counted old
        // offers as results.
        Stage.Run(() => Enumerable.Range(0, 20).ToList().ForEach(_ => LocalServer.PetOffers.Offer(Player, Wolf)));
        Confirm("btn_mix");
        Assert.Equal(new Dictionary<int, int> { [Fox] = 6, [Owl] = 24 }, Assert.Single(Sent<CS_PetMix>()).mixPetDic);
        Assert.True(Window.GetVisible("obj_stack"));
        Assert.False(UI.IsLockStack());
        Assert.Equal(Localization.Format("UIPetCount", 10), Window.GetLabel("lbl_mix_stack_count"));
        AssertSamePets();
    }

    /// <summary>
    /// The mix uses up all three foxes, but the fox stays known with a count of 0, and that is
    /// enough to summon it with a scroll.
    /// </summary>
    [Fact]
    public void A_pet_can_still_be_summoned_after_its_last_copy_was_mixed()
    {
        Enter();
        Stage.GivePet(Fox, 3);
        Stage.Give(Scroll);
        OpenPets(WindowPet.ePetMode.Mix);
        Click("btn_auto");
        Click("btn_mix");
        Assert.Equal(Localization.Format("UI_Pet_PetMix_PopupText", 3), BoxMessage);
        Answer(PopUpMessageBox.ePopupResult.Ok);
        Until(() => UIManager.IsShown<PopupPetResult>());
        UIManager.Delete<PopupPetResult>();
        OpenPets();
        Choose(Fox);
        Assert.Equal("0", Window.GetLabel("lbl_simplePetCount"));
        Click("btn_summon");
        Until(() => Player.Actor.Ai.GetStatusPetId() == Fox);
        Assert.Equal(0, Bags.GetBackpackItemCount(Scroll));
        AssertSamePets();
    }

    /// <summary>
    /// The window is closed right after confirming or one second into the effect. Either way 30
    /// foxes must yield 10 pets, counted over owned pets and offers because a result can be either.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void Closing_the_pet_window_during_a_mix_loses_no_pets(float after)
    {
        Enter();
        Stage.GivePet(Fox, 30);
        OpenPets(WindowPet.ePetMode.Mix);
        Click("btn_auto");
        Confirm("btn_mix");
        Pass(after);
        UIManager.Delete<WindowPet>();
        Pass(3);
        Assert.Equal(10, Owned.GetPetList().Sum(pet => pet.count) + Player.Character.PetOffers.Count);
        Assert.False(UI.IsLockStack());
        AssertSamePets();
    }

    [Fact]
    public void Each_attempt_to_awaken_a_pet_costs_a_stone()
    {
        Enter();
        Stage.GivePet(Stag);
        Stage.Give(WakingStone, 40);
        // Read before the attempts, so that the bonus of the awakened pet shows up as a higher
        // maximum.
        var before = Me.GetCharacterAi().GetStat(eStat.HpMax);
        OpenPets(WindowPet.ePetMode.Awaken);
        Choose(Stag);
        // An attempt can fail, so the test repeats it until the stag is awake. The outcome decides
        // which button closes the result.
        while (!Owned.GetPet(Stag)!.IsAwakened)
        {
            Confirm("btn_awaken");
            Pass(3);
            Click(Owned.GetPet(Stag)!.IsAwakened ? "btn_ok_awaken" : "btn_ok_fail");
        }
        // The number of attempts varies, so the expected stones are worked out from the requests
        // sent: after 3 attempts the label must read 37.
        Assert.Equal($"{40 - Sent<CS_PetAwaken>().Count}", Window.GetLabel("lbl_stoneCount"));
        Click("btn_awaken_disable");
        AssertToast("UI_Pet_PetAlreadyAwakenPet");
        Assert.True(Me.GetCharacterAi().GetStat(eStat.HpMax) > before);
        AssertSamePets();
        const int eyesOpen = 60271;
        // The achievement counts the awakened pet, not the attempts, and server and client must
        // agree on it.
        Assert.Equal(1, Player.Character.Achievements.Find(static step => step.achievementId == eyesOpen)!.progressCount);
        Assert.Equal(1, AchievementManager.instance.GetAchievement(eyesOpen)!.progressCount);
        // A new login shows that the awakening was stored and is sent to the client again.
        LogInAnew();
        Assert.Equal(1, Owned.GetCurAwakenCount());
        AssertSamePets();
    }
}
