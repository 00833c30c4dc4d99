/*
 * Checks how new pets reach the player: the popup that deals cards for bought or mixed pets, eggs,
 * pet offers and the server's answers to bad requests. Some tests fill the popup directly with
 * SetData and never involve the server, while others buy or mix and then compare both sides. Cards
 * start closed, and what the player has not opened matters: it is listed in the chat when the
 * popup closes, and rare pets are announced only after the client reports that the content was
 * seen.
 */
using Engine;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

public class PetResultTests : PetGame
{
    static List<CardPetMixResult> Dealt => Result.Object.AllInChildren<CardPetMixResult>();

    [Fact]
    public void The_button_to_open_all_pet_cards_leaves_those_of_high_grade_closed()
    {
        Enter();
        // StarDragon is the high-grade pet here, so its card is the one that stays closed when the
        // button opens the rest. The buttons to go on appear only after it has been opened by hand
        // and its 3D view confirmed.
        PopupPetResult.Open()!.SetData([Wolf, StarDragon, 999], [Owl], _isSuccess: true, PopupPetResult.eResultType.Buy);
        Pass(3.8f);
        Click("btn_show_buy");
        Pass(1);
        Assert.Equal([true, false, true], Dealt.Select(card => card.isClicked));
        Assert.False(Result.GetVisible("btn_next_buy"));
        Assert.False(Result.GetVisible("btn_show_buy"));
        Click("PopupPetResult/btn_card");
        Pass(1);
        Click("btn_ok_3d");
        Assert.True(Result.GetVisible("btn_next_buy"));
        Assert.True(Result.GetVisible("btn_goremix_buy"));
        // Completion is reported once for the whole popup, not once for each card.
        Assert.Equal(eContentType.PetBuy, Assert.Single(Sent<CS_ContentComplete>()).type);

        // The popup is filled again while still open, so opened flags and the high-grade aura of
        // the previous cards must be gone.
        Result.SetData([Cat, Cat], _bonusPetList: null, _isSuccess: true, PopupPetResult.eResultType.Mix);
        Assert.DoesNotContain(Dealt, card => card.isClicked || card.GetVisible("Effect_aura_grade6"));
    }

    [Fact]
    public void Escape_lists_the_pets_of_unopened_cards_in_the_chat()
    {
        Enter();
        PopupPetResult.Open()!.SetData([Wolf, Cat], _bonusPetList: null, _isSuccess: true, PopupPetResult.eResultType.Mix);
        Pass(0.5f);
        // Only the wolf's card is opened. After closing, the chat must therefore name the cat but
        // not the wolf, which the player has already seen.
        Press(Dealt[0], "btn_card");
        Pass(2);
        PressBack();
        Pass(0.5f);
        Assert.False(UIManager.IsShown<PopupPetResult>());
        Assert.False(IsTold(Wolf));
        Assert.True(IsTold(Cat));
    }

    [Fact]
    public void The_button_to_claim_or_swap_pets_lists_an_unopened_bonus_pet_in_the_chat()
    {
        Enter();
        // The button opens the wolf but leaves the high-grade bonus pet closed, so only the bonus
        // pet is due in the chat.
        PopupPetResult.Open()!.SetData([Wolf, Cat], [StarDragon], _isSuccess: true, PopupPetResult.eResultType.Buy);
        Pass(3.8f);
        Click("btn_show_buy");
        Pass(1);
        Click("btn_goremix_buy");
        Pass(0.5f);
        Assert.False(UIManager.IsShown<PopupPetResult>());
        Assert.Equal((false, true), (IsTold(Wolf), IsTold(StarDragon)));
    }

    /// <summary>
    /// Looks for the pet's localized name in the system chat. A missing chat list counts as not
    /// told.
    /// </summary>
    static bool IsTold(int petId) => ChatManager.Instance.GetChatListData(eChatType.System)?
        .Exists(line => line.chat.Contains(Localization.Get(DataManager.Instance.GetPetData(petId)!.name)!, StringComparison.Ordinal)) == true;

    [Fact]
    public void A_used_pet_egg_adds_its_pet_without_summoning_it()
    {
        Enter();
        Bags.UseItem(Held(Stage.Give(FoxEgg)), 0, is_auto_use: false);
        Pass(1);
        Assert.Null(UIManager.Shown<PopupPetResult>());
        Assert.Contains(ChatManager.Instance.GetChatListData(eChatType.System)!,
            static line => line.chat == Localization.Format("UI_MsgGet", Localization.Get(DataManager.Instance.GetPetData(Fox)!.name)));
        // One copy is owned, and a status pet id of 0 means that no pet is summoned.
        Assert.Equal((1, 0), (Owned.GetPet(Fox)!.count, Player.Actor.Ai.GetStatusPetId()));
        AssertSamePets();
    }

    [Fact]
    public void A_high_grade_pet_egg_asks_for_confirmation()
    {
        // This egg holds pet 18. Cancelling must leave the pet unowned and the egg usable, as the
        // same egg is opened again below.
        const int drakeEgg = 1418;
        Enter();
        var egg = Held(Stage.Give(drakeEgg));
        Bags.UseItem(egg, 0, is_auto_use: false);
        Answer(PopUpMessageBox.ePopupResult.Cancel);
        Pass(1);
        Assert.Null(Owned.GetPet(18));
        Bags.UseItem(egg, 0, is_auto_use: false);
        Answer(PopUpMessageBox.ePopupResult.Ok);
        Pass(1);
        Assert.Equal(1, Owned.GetPet(18)!.count);
    }

    [Fact]
    public void A_full_pet_box_contains_eleven_pets_and_a_bonus()
    {
        const int PetTab = 3, FullBox = 302;
        Enter();
        // Taking all gems first makes the balance exactly 4000, which pays for two boxes: the
        // final balance is 0, and two boxes of 12 cards make the 24 seen.
        Stage.Take(Gems);
        Stage.Give(Gems, 4000);
        Send(new CS_BMBuy { type = PetTab, bmId = FullBox, count = 1 });
        var seen = TurnAll();
        Click("btn_rebuy");
        Pass(0.4f);
        Click("PopupBmShopBuy/btn_ok");
        seen.AddRange(TurnAll());
        // Some pets of a box arrive as offers that still have to be accepted, so owned copies and
        // offers together must match the cards shown.
        var got = Owned.GetPetList().SelectMany(pet => Enumerable.Repeat(pet.petId, pet.count)).Concat(Player.Character.PetOffers.Select(offer => offer.petId));
        Assert.Equal((24, 0), (seen.Count, Player.Account.Info.GetCash()));
        Assert.Equal(seen.Order(), got.Order());
        AssertSamePets();

        // Opens the cards the button leaves closed one at a time, since a pet of grade Hero or
        // above shows a 3D view that has to be confirmed before the next card can be pressed.
        // Returns the pet ids of all dealt cards.
        List<int> TurnAll()
        {
            Pass(4);
            Click("btn_show_buy");
            Pass(1);
            foreach (var card in Dealt.Where(card => !card.isClicked))
            {
                Press(card, "btn_card");
                Pass(1);
                if (card.petdata!.petRank >= eItemGrade.Hero)
                    Click("btn_ok_3d");
            }
            return Dealt.ConvertAll(card => card.petdata!.id);
        }
    }

    /// <summary>
    /// The interruption comes 1 or 4 seconds after confirming, so it hits the mix and the awakening
    /// at different stages. Each mode is tried with both a death and a journey.
    /// </summary>
    [Theory]
    [InlineData(WindowPet.ePetMode.Mix, false, 1)]
    [InlineData(WindowPet.ePetMode.Mix, true, 4)]
    [InlineData(WindowPet.ePetMode.Awaken, false, 4)]
    [InlineData(WindowPet.ePetMode.Awaken, true, 1)]
    public void Death_or_a_zone_change_during_the_effect_does_not_lock_the_pet_window(WindowPet.ePetMode mode, bool byJourney, float seconds)
    {
        Enter();
        // Three foxes are just enough for one mix. For awakening, a stag and the stone are needed
        // instead.
        Stage.GivePet(mode == WindowPet.ePetMode.Mix ? Fox : Stag, 3);
        Stage.Give(WakingStone);
        OpenPets(mode);
        if (mode == WindowPet.ePetMode.Mix)
            Click("btn_auto");
        else
            Choose(Stag);
        Confirm(mode == WindowPet.ePetMode.Mix ? "btn_mix" : "btn_awaken");
        Pass(seconds);
        if (byJourney)
            Play(Stage.Travel(Meadow));
        else
            Stage.Die();
        Pass(4);
        Assert.False(UI.IsLockStack());
        Assert.False(UIManager.IsShown<WindowPet>());
        Assert.False(UIManager.IsShown<PopupPetResult>());
        // Opening the window again shows whether the block over it was left behind by the
        // interrupted effect.
        OpenPets(mode);
        Assert.False(Window.GetVisible("obj_block"));
        AssertSamePets();
    }

    [Fact]
    public void A_rare_pet_is_announced_once_and_only_after_its_owner_has_seen_it()
    {
        Enter();
        Stage.GivePet(Griffin, 3);
        // The mix is sent as a bare request, so no popup reports completion and the test decides
        // when the owner has seen the pet.
        Send(new CS_PetMix { mixPetDic = { [Griffin] = 3 } });
        Pass(0.5f);
        Assert.Equal(0, Announced());
        ZonePacketHandler.SendContentComplete(eContentType.PetMix);
        // The second report must not announce the pet again.
        ZonePacketHandler.SendContentComplete(eContentType.PetMix);
        Pass(0.5f);
        Assert.Equal(1, Announced());

        // Counts system chat lines with the player's name, and 0 if there is no chat list yet.
        int Announced() => ChatManager.Instance.GetChatListData(eChatType.System)?.Count(line => line.chat.Contains(Player.Name, StringComparison.Ordinal)) ?? 0;
    }

    [Fact]
    public void A_pet_offer_can_be_changed_for_gems_or_accepted()
    {
        Enter();
        // Without gems the first attempt to change an offer must fail with a toast. With 130 gems
        // the second succeeds and leaves 30, so a change costs 100.
        Stage.Take(Gems);
        Stage.OfferPet(Owl);
        Stage.OfferPet(Drake);
        Click("btn_PetRemix");
        Pass(0.5f);
        Click("CardPetRemix/remixBtn");
        Click("PopupPetRemixConfirm/remixBtn");
        AssertToast("UI_Pet_Resynthesis_Cash_Error");
        Click("cancelBtn");
        Stage.Give(Gems, 130);
        Click("CardPetRemix/remixBtn");
        Click("PopupPetRemixConfirm/remixBtn");
        Pass(4);
        Click("btn_show_buy");
        Pass(1);
        Click("btn_next_buy");
        Assert.Equal((30, 1), (Player.Account.Info.GetCash(), Player.Character.PetOffers[0].count));
        // Each pass accepts the first offer card still shown. After the second no offer is left,
        // so the popup and its hint must be gone.
        for (var i = 0; i < 2; i++)
        {
            Press(UIManager.Find<PopupPetRemix>()!.GetInChildren<CardPetRemix>()!, "confirmBtn");
            Answer(PopUpMessageBox.ePopupResult.Ok);
            Pass(0.5f);
        }
        Assert.False(UIManager.IsShown<PopupPetRemix>());
        Assert.False(Sees("Pet_OffersHint"));
        Assert.Equal(2, Owned.GetPetList().Count);
        Assert.All(Owned.GetPetList(), static pet => Assert.Contains(ChatManager.Instance.GetChatListData(eChatType.System)!,
            line => line.chat == Localization.Format("UI_MsgGet", Localization.Get(pet.petData!.name))));
        Assert.Equal(0, Player.Actor.Ai.GetStatusPetId());
        AssertSamePets();
    }

    [Fact]
    public void The_server_rejects_invalid_pet_requests()
    {
        Enter();
        Stage.GivePet(Fox, 40);
        Stage.GivePet(Owl, 2);
        Stage.GivePet(Stag);
        Stage.GivePet(StarDragon, 3);
        Stage.OfferPet(Drake);
        Stage.OfferPet(Wolf);
        Stage.Give(Gems, 5000);
        // Only the second offer is made a day older, which is why changing offer 2 is refused as
        // expired while offer 1 is refused for another reason. Offer 3 does not exist.
        Stage.Run(() => Player.Character.PetOffers[1].regDate -= TimeSpan.FromDays(1));
        (IPacket, eCommonResult)[] cases =
        [
            (new CS_PetSummon { petId = Cat }, eCommonResult.NoHavePet),
            (new CS_PetSummon { petId = Fox }, eCommonResult.NotEnoughPetSummonStone),
            (new CS_PetRegister { petId = Cat }, eCommonResult.NoHavePet),
            (new CS_PetAwaken { petId = Fox }, eCommonResult.PetAwakenImpossible),
            (new CS_PetAwaken { petId = Stag }, eCommonResult.NotEnoughPetAwakenStone),
            (new CS_PetMix(), eCommonResult.InvalidPetCount),
            (new CS_PetMix { mixPetDic = { [Fox] = 33 } }, eCommonResult.InvalidPetCount),
            (new CS_PetMix { mixPetDic = { [Fox] = -3 } }, eCommonResult.InvalidPetCount),
            (new CS_PetMix { mixPetDic = { [Owl] = 3 } }, eCommonResult.InvalidPetCount),
            (new CS_PetMix { mixPetDic = { [Fox] = 1, [Owl] = 2 } }, eCommonResult.InvalidPetCount),
            (new CS_PetMix { mixPetDic = { [StarDragon] = 3 } }, eCommonResult.InvalidPetId),
            (new CS_PetRemixChange { remixId = 1 }, eCommonResult.InvalidPetCount),
            (new CS_PetRemixChange { remixId = 2 }, eCommonResult.ExpirePetRemix),
            (new CS_PetRemixGain { remixId = 3 }, eCommonResult.InvalidPetId),
        ];
        foreach (var (request, refusal) in cases)
        {
            // Several cases in a row expect the same message, so the old toast is replaced first.
            // Otherwise a request without any answer could pass on the text of the one before.
            Toast.Show("");
            Send(request);
            Assert.Equal(Engine.Localization.Get(DataManager.Instance.GetPacketMsgTable((int)refusal)!.LocalKey), ToastMessage);
        }
        // 40 + 2 + 1 + 3 = 46 copies were given, so no refused request has consumed a pet.
        Assert.Equal(46, Owned.GetPetList().Sum(pet => pet.count));
        AssertSamePets();
    }
}
