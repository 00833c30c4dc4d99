using Engine;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

public class PetResultTests : PetGame
{
    static List<CardPetMixResult> Dealt => Result.Object.AllInChildren<CardPetMixResult>();

    [Fact]
    public void Open_all_leaves_the_good_cards_for_a_tap_and_the_best_take_the_stage()
    {
        Enter();
        PopupPetResult.Open()!.SetData([Wolf, StarDragon, 999], [Owl], true, PopupPetResult.eResultType.Buy);
        Pass(3.8f);
        Click("btn_show_buy");
        Pass(1);
        Assert.Equal([true, false, true], Dealt.Select(card => card.isClicked));
        Assert.True(Sees("Pet_GoldStays"));
        Assert.False(Result.GetVisible("btn_next_buy"));
        Click("PopupPetResult/btn_card");
        Pass(1);
        Click("btn_ok_3d");
        Assert.True(Result.GetVisible("btn_next_buy") && Result.GetVisible("btn_goremix_buy"));
        Assert.Equal(eContentType.PetBuy, Assert.Single(Sent<CS_ContentComplete>()).type);

        Result.SetData([Cat, Cat], null, true, PopupPetResult.eResultType.Mix);
        Assert.DoesNotContain(Dealt, card => card.isClicked || card.GetVisible("Effect_aura_grade6"));
    }

    [Fact]
    public void Whoever_only_confirms_reads_where_the_pet_waits()
    {
        Enter();
        PopupPetResult.Open()!.SetData([Wolf], null, true, PopupPetResult.eResultType.Buy);
        Pass(3.8f);
        Click("btn_show_buy");
        Pass(1);
        Click("btn_next_buy");
        Assert.True(Sees(Localization.Format("Pet_WaitsOutside", Localization.Get("UI_Pet_HUD_Button"))));
    }

    [Fact]
    public void An_egg_shows_its_pet_which_can_be_called_in_place_of_another()
    {
        Enter();
        Hatch(FoxEgg);
        Assert.Equal((Text("UI_Pet_PetMain_Use"), false), (Result.GetLabel("lbl_call"), Result.GetVisible("btn_call")));
        Click("btn_next_buy");

        Hatch(FoxEgg + 1);
        Assert.Equal((Text("UIPetNoScroll"), false), (Result.GetLabel("lbl_call"), Result.GetVisible("btn_call")));
        Click("btn_next_buy");

        Stage.Give(Scroll);
        Hatch(FoxEgg + Owl - 1);
        Assert.False(Result.GetVisible("btn_goremix_buy") || Result.GetVisible("btn_rebuy"));
        Click("btn_call");
        Until(() => Player.Actor.Ai.GetStatusPetId() == Owl);
        AssertSamePets();

        static string Text(string key) => Localization.Get(key)!;

        void Hatch(int egg)
        {
            Bags.UseItem(Held(Stage.Give(egg)), 0, false);
            Pass(4);
            Click("btn_show_buy");
            Pass(1);
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Of_several_splendid_pets_each_has_the_stage(bool byKey)
    {
        Enter();
        PopupPetResult.Open()!.SetData([Griffin, StarDragon, Wolf], null, true, PopupPetResult.eResultType.Buy);
        Pass(3.8f);
        var seen = new List<string?>();
        for (var press = 0; press < 9 && !Result.GetVisible("btn_next_buy"); press++)
        {
            if (byKey)
                PressBack();
            else
                Click(Result.GetVisible("obj_3dmodelview_info") ? "btn_ok_3d" : "btn_show_buy");
            Pass(1);
            if (Result.GetVisible("obj_3dmodelview_info") && Result.GetLabel("lbl_3dview_petName") is var name && !seen.Contains(name))
                seen.Add(name);
        }
        Assert.Equal(2, seen.Count);
    }

    [Fact]
    public void A_full_box_brings_eleven_pets_and_a_bonus_and_can_be_bought_again()
    {
        const int PetTab = 3, FullBox = 302;
        Enter();
        Stage.Take(Gems);
        Stage.Give(Gems, 4000);
        Send(new CS_BMBuy { type = PetTab, bmId = FullBox, count = 1 });
        var seen = TurnAll();
        Click("btn_rebuy");
        Pass(0.4f);
        Click("PopupBmShopBuy/btn_ok");
        seen.AddRange(TurnAll());
        var got = Owned.GetPetList().SelectMany(pet => Enumerable.Repeat(pet.petId, pet.count)).Concat(Player.Character.PetOffers.Select(offer => offer.petId));
        Assert.Equal((24, 0), (seen.Count, Player.Account.Info.GetCash()));
        Assert.Equal(seen.Order(), got.Order());
        AssertSamePets();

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

    [Theory]
    [InlineData(PopupPetResult.eResultType.Buy, "Pet_NewOnes")]
    [InlineData(PopupPetResult.eResultType.Hatch, "Pet_NewOnes")]
    [InlineData(PopupPetResult.eResultType.Mix, "Pet_MixOutcome")]
    public void Who_falls_before_he_has_turned_the_cards_reads_the_names_of_his_pets(PopupPetResult.eResultType type, string key)
    {
        Enter();
        PopupPetResult.Open()!.SetData([Fox, Owl], type == PopupPetResult.eResultType.Buy ? [Cat] : null, true, type);
        Pass(4);
        Stage.Die();
        Pass(4);
        int[] pets = type == PopupPetResult.eResultType.Buy ? [Fox, Owl, Cat] : [Fox, Owl];
        Assert.Null(UIManager.Shown<PopupPetResult>());
        Assert.True(HasRead(Localization.Format(key, string.Join(", ", pets.Select(NameOf)))));
    }

    [Theory]
    [InlineData(true, false, 0.3f)]
    [InlineData(false, false, 0.3f)]
    [InlineData(false, true, 0.3f)]
    [InlineData(true, false, 1.5f)]
    public void Who_is_called_away_while_he_awakens_a_pet_reads_what_has_come_of_it(bool isSuccess, bool byJourney, float seconds)
    {
        Enter();
        Stage.GivePet(Stag);
        OpenPets(WindowPet.ePetMode.Awaken);
        Receive(new SC_PetAwaken { result = isSuccess ? eCommonResult.Success : eCommonResult.PetAwakenFail, petId = Stag });
        Pass(seconds);
        Assert.Null(UIManager.Shown<PopupPetResult>());
        if (byJourney)
            Play(Stage.Travel(Meadow));
        else
            Stage.Die();
        Pass(4);
        Assert.True(HasRead(Localization.Format(isSuccess ? "Pet_IsAwake" : "Pet_SleepsOn", NameOf(Stag))));
    }

    static string? NameOf(int petId) => Localization.Get(DataManager.Instance.GetPetData(petId)!.name);

    static bool HasRead(string text) => ChatManager.Instance.GetChatListData(eChatType.System)?.Exists(line => line.chat == text) == true;

    [Fact]
    public void A_rare_pet_is_announced_once_and_only_after_its_owner_has_seen_it()
    {
        Enter();
        Stage.GivePet(Griffin, 3);
        Send(new CS_PetMix { mixPetDic = { [Griffin] = 3 } });
        Pass(0.5f);
        Assert.Equal(0, Announced());
        ZonePacketHandler.SendContentComplete(eContentType.PetMix);
        ZonePacketHandler.SendContentComplete(eContentType.PetMix);
        Pass(0.5f);
        Assert.Equal(1, Announced());

        int Announced() => ChatManager.Instance.GetChatListData(eChatType.System)?.Count(line => line.chat.Contains(Player.Name, StringComparison.Ordinal)) ?? 0;
    }

    [Fact]
    public void Who_misses_a_new_pet_in_the_list_can_take_it_there()
    {
        Enter();
        Stage.OfferPet(Owl);
        UIManager.Open<WindowPet>();
        Click("btn_offers");
        Click("CardPetRemix/confirmBtn");
        Answer(PopUpMessageBox.ePopupResult.Ok);
        Pass(0.5f);
        Assert.Equal("1", UIManager.Find<WindowPet>()!.Object.AllInChildren<CardPetInven>().Single(card => card.petdata!.id == Owl).GetLabel("lbl_count"));
        Assert.False(UIManager.Find<WindowPet>()!.GetVisible("btn_offers"));
    }

    [Theory]
    [InlineData(false, "cross")]
    [InlineData(false, "key")]
    [InlineData(true, "key")]
    [InlineData(true, "last one taken")]
    public void After_the_offers_he_is_back_at_the_fusion_or_the_boxes(bool isBought, string leaving)
    {
        const int Boxes = 2;
        Enter();
        Stage.OfferPet(Owl);
        if (isBought)
            WindowBmShop.OpenShop();
        else
            OpenPets(WindowPet.ePetMode.Mix);
        Pass(1);
        PopupMenuSide.ChangeTab(isBought ? Boxes : (int)WindowPet.ePetMode.Mix);
        PopupPetResult.Open()!.SetData([Owl], null, true, isBought ? PopupPetResult.eResultType.Buy : PopupPetResult.eResultType.Mix);
        Pass(4);
        Click(isBought ? "btn_show_buy" : "btn_show_mix");
        Pass(1);
        Click(isBought ? "btn_goremix_buy" : "btn_goremix_mix");
        Pass(1);
        if (leaving == "key")
            PressBack();
        else
            Click(leaving == "cross" ? "PopupPetRemix/closeBtn" : "CardPetRemix/confirmBtn");
        if (leaving == "last one taken")
            Answer(PopUpMessageBox.ePopupResult.Ok);
        Pass(1);
        Assert.Equal((false, !isBought, isBought), (UI.IsShow(UIName.POPUP_PET_REMIX), UI.IsShow(UIName.WINDOW_PET), UI.IsShow(UIName.WINDOW_BM_SHOP)));
        Assert.Equal(isBought ? Boxes : (int)WindowPet.ePetMode.Mix, UIManager.Find<PopupMenuSide>()!.GetSelectedIndex());
        PressBack();
        Assert.Equal(0, UI.FrontStack());
        Assert.False(IsBoxShown);
    }

    [Fact]
    public void An_offer_is_changed_for_gems_and_the_last_one_taken_closes_the_list()
    {
        Enter();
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
        for (var i = 0; i < 2; i++)
        {
            Press(UIManager.Find<PopupPetRemix>()!.GetInChildren<CardPetRemix>()!, "confirmBtn");
            Answer(PopUpMessageBox.ePopupResult.Ok);
            Pass(0.5f);
        }
        Assert.False(UI.IsShow(UIName.POPUP_PET_REMIX) || Sees("Pet_OffersHint"));
        Assert.Equal(2, Owned.GetPetList().Count);
        Assert.All(Owned.GetPetList(), static pet => Assert.Contains(ChatManager.Instance.GetChatListData(eChatType.System)!,
            line => line.chat == Localization.Format("UI_MsgGet", Localization.Get(pet.petData!.name))));
        Assert.NotEqual(0, Player.Actor.Ai.GetStatusPetId());
        AssertSamePets();
    }

    [Fact]
    public void The_server_refuses_what_the_window_would_not_send()
    {
        Enter();
        Stage.GivePet(Fox, 40);
        Stage.GivePet(Owl, 2);
        Stage.GivePet(Stag);
        Stage.GivePet(StarDragon, 3);
        Stage.OfferPet(Drake);
        Stage.OfferPet(Wolf);
        Stage.Give(Gems, 5000);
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
            Toast.Show("");
            Send(request);
            Assert.Equal(Engine.Localization.Get(DataManager.Instance.GetPacketMsgTable((int)refusal)!.LocalKey), ToastMessage);
        }
        Assert.Equal(46, Owned.GetPetList().Sum(pet => pet.count));
        AssertSamePets();
    }
}
