/*
 * Plays costume composition and strengthening through the real window and compares the outcome on
 * the client with that on the server. A test enters the game, gives or wears costumes through
 * Stage, chooses them with OpenWith, and then runs Begin or Attempt to press the button and answer
 * the question box. The effect takes about three seconds of game time before the request goes out,
 * so the tests pass time before they look at the result. Two tests skip the window and exchange
 * messages directly, to check odd replies and invalid requests.
 */
using Engine;
using LocalServer;
using VYRClient;
using VYRShareLib;
using static VYRClient.WindowCostumeFactory;

namespace ClientTests;

public class CostumeTests : ItemGame
{
    /// <summary>
    /// An item id is a base plus the strengthening level: 150408 is Rare at +8, and Plain + 10 is a
    /// costume that can go no higher.
    /// </summary>
    const int Plain = 150100, Rare = 150400, Hero = 150800, Legend = 150900;

    static WindowCostumeFactory Window => UIManager.Find<WindowCostumeFactory>()!;
    static UIBase Result => UIManager.Find<PopupCostumeResult>()!;
    /// <summary>
    /// Reads the grid anew at each use, so indices follow the current contents. The cards are in
    /// descending order of item id, as the first test asserts.
    /// </summary>
    static List<CardItem> Cards => UIBase.GetCards<CardItem>(Window.GetUIEventObjectMust<Grid>("obj_grid"));

    /// <summary>
    /// The first id opens the window and the second is clicked as the material, so the position
    /// matters: Plain + 10 gives one warning as the main costume and another as the material. Rare
    /// + 1 is the costume that the hero wears.
    /// </summary>
    [Theory]
    [InlineData(ViewID.Composition, new[] { Rare + 1 }, "CostumeMix_Fail_Message_4")]
    [InlineData(ViewID.Composition, new[] { Legend }, "CostumeMix_Fail_Message_3")]
    [InlineData(ViewID.Composition, new[] { Hero, Plain }, "CostumeMix_Fail_Message_2")]
    [InlineData(ViewID.Composition, new[] { Plain + 10 }, "CostumeMix_Warning_Message_2")]
    [InlineData(ViewID.Composition, new[] { Plain, Plain + 10 }, "CostumeMix_Warning_Message_1")]
    [InlineData(ViewID.Strengthening, new[] { Plain + 10 }, "UIEnchantMsgNoMoreEnchant")]
    [InlineData(ViewID.Strengthening, new[] { Legend, Plain }, "CostumeEnchant_Fail_Message_3")]
    [InlineData(ViewID.Strengthening, new[] { Plain, Rare + 1 }, "CostumeEnchant_Fail_Message_4")]
    public void The_costume_window_shows_a_message_for_unsuitable_costumes(ViewID view, int[] chosen, string notice)
    {
        Enter();
        Stage.Wear(Rare + 1);
        // The worn Rare + 1 lies in Equipment, not among the given items, so it is added here for
        // the lookup by id.
        var items = ((int[])[Plain, Plain + 10, Hero, Legend]).Select(id => Stage.Give(id)!).Concat(Player.Character.Equipment).ToList();
        OpenWith(view, [.. chosen.Select(id => items.First(item => item.itemId == id))]);
        Assert.Equal([Legend, Hero, Rare + 1, Plain + 10, Plain], Cards.Select(card => card.item!.itemId));
        Assert.Equal(Localization.Get(notice), ToastMessage);
    }

    [Fact]
    public void A_failed_costume_composition_consumes_only_the_material()
    {
        Enter();
        Stage.Wear(Plain);
        // Success is random, so the loop repeats until it has seen both a success and a failure.
        HashSet<bool> outcomes = [];
        while (outcomes.Count < 2)
        {
            var main = Stage.Give(Hero + 2)!;
            var material = Stage.Give(Hero)!;
            OpenWith(ViewID.Composition, main, material);
            Attempt("btn_composition");
            var isSuccess = Result.GetVisible("result_success");
            outcomes.Add(isSuccess);
            // The main costume starts as Hero + 2 and its item object is changed in place. Success
            // turns 150802 into 150800 or 150900, while failure leaves 150802, so the id alone
            // tells the outcome, which the result popup and the window's text must match.
            Assert.Equal((isSuccess, isSuccess), (main.itemId is Hero or Legend, Window.GetVisible("costumemix_main_txt")));
            Assert.False(Bags.GetItem(material.mId, out _));
            AssertBothSidesAgree();
            Click("btn_confirm_in_result");
        }
    }

    [Fact]
    public void An_equipped_costume_can_be_strengthened_up_to_its_last_level()
    {
        Enter();
        var worn = Stage.Wear(Rare + 8);
        Stage.Give(Plain, 30);
        OpenWith(ViewID.Strengthening, worn);
        while (worn.itemId < Rare + 10)
        {
            Assert.Equal($"[+{worn.itemId - Rare}]", Window.GetLabel("lbl_itemEnchantBefore"));
            // The worn costume has the highest id and so takes card 0, which makes card 1 the
            // first Plain material.
            Press(Cards[1].Object);
            Assert.Contains("20", Window.GetLabel("strengthening_success_probability_label"));
            Begin("strengthening_btn");
            Pass(3.5f);
            Click("PopupCostumeResult/btn_confirm");
            Click("btn_confirm_in_result");
            AssertBothSidesAgree();
        }
        Assert.True(Window.GetVisible("costumeenchant_main_txt"));
        // There were 31 cards, 30 materials and the worn costume. Each request uses up one
        // material whether it succeeds or not, so 5 attempts leave 26.
        Assert.Equal(31 - Sent<CS_CostumeEnchant>().Count, Cards.Count);
    }

    [Fact]
    public void Composed_and_strengthened_costumes_count_for_the_collection_book()
    {
        Enter();
        var costume = Stage.Give(Plain, 20)!;
        // The composed costume keeps its item object and gets a new id, which ends the loop. The
        // other 19 Plain costumes are the materials, and First throws if they run out.
        while (costume.itemId == Plain)
        {
            OpenWith(ViewID.Composition, costume, Player.Character.Backpack.First(item => item.itemId == Plain && item != costume));
            Attempt("btn_composition");
            Click("btn_confirm_in_result");
            // Runs after failed attempts too, when the costume is still Plain and its own entry
            // must be complete.
            AssertIsCollected();
        }
        Stage.Give(Legend, 30);
        // The last two digits are the level, so a costume with id 150200 is strengthened until it
        // is 150205.
        while (costume.itemId % 100 < 5)
        {
            OpenWith(ViewID.Strengthening, costume, Player.Character.Backpack.First(item => item.itemId == Legend));
            Attempt("strengthening_btn");
            Click("btn_confirm_in_result");
        }
        AssertIsCollected();
        AssertBothSidesAgree();

        void AssertIsCollected()
        {
            // Single also demands that exactly one collection lists the costume's id.
            var id = CollectionManager.instance.GetCollectionList().Single(entry => entry.GetCollectionData()!.collectionId!.Contains(costume.itemId)).collectionId;
            Assert.True(CollectionManager.instance.GetCollection(id)!.IsComplete());
            // A collection that the server's character lacks gives null, which fails the assertion
            // as well.
            Assert.True(Player.Character.Collections.Find(entry => entry.collectionId == id)?.IsComplete());
        }
    }

    /// <summary>Composition needs two costumes to make one, so players must get their first costumes from quests.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    public void Story_quests_reward_each_class_with_its_first_costumes(int hero)
    {
        // The costumes of the classes lie 1000 apart: hero 3 starts at 152100 and must also get
        // 152200 and 152300.
        var first = Plain + (hero - 1) * 1000;
        var gifts = ServerTables.All.loaderQuest.GetQuestDatas().OfType<EpicQuestData>()
            .SelectMany(quest => Goods.Reward(hero, quest.rewardGroupId)).Select(gift => gift.itemId);
        Assert.Superset(new HashSet<int> { first, first + 100, first + 200 }, gifts.ToHashSet());
    }

    [Theory]
    [InlineData("fall", 0, true)]
    [InlineData("Escape", 1, true)]
    [InlineData("tab", 1, false)]
    [InlineData("fall", 2.71f, false)]
    public void Only_Escape_or_an_early_death_cancels_a_costume_composition_without_cost(string cause, float seconds, bool isCalledOff)
    {
        Enter();
        var main = Stage.Give(Plain)!;
        var material = Stage.Give(Plain)!;
        OpenWith(ViewID.Composition, main, material);
        Begin("btn_composition");
        // The seconds count from the moment the effect appears, not from the click.
        Until(() => Window.GetVisible("composition_effect_board"));
        Seconds(seconds);
        if (cause == "fall")
            Stage.Die();
        else if (cause == "tab")
            PopupMenuSide.ChangeTab(1);
        else
            UI.OnBtnBack();
        // Long enough for the effect to end, so a request that was not called off has been sent by
        // now.
        Pass(4);
        // A cancelled composition keeps the material and sends nothing. Otherwise the material
        // must be gone and a request sent.
        Assert.Equal((isCalledOff, isCalledOff), (Player.FindItem(material.mId) is not null, Sent<CS_CostumeMix>().Count == 0));
    }

    [Fact]
    public void The_chosen_costumes_cannot_change_during_the_composition_effect()
    {
        Enter();
        // The worn Rare takes card 0, so the press on card 1 below hits one of the two chosen
        // Plain costumes.
        Stage.Wear(Rare);
        var main = Stage.Give(Plain)!;
        var material = Stage.Give(Plain)!;
        OpenWith(ViewID.Composition, main, material);
        Begin("btn_composition");
        Press(Cards[1].Object);
        Assert.False(Window.GetVisible("costumemix_main_txt"));
        Pass(3);
        var sent = Assert.Single(Sent<CS_CostumeMix>());
        Assert.Equal((main.mId, material.mId), (sent.mixItem_mId, sent.materialItem_mId));
        // The back button must not close the result once it is shown.
        UI.OnBtnBack();
        Assert.True(Result.IsShow);
        Assert.True(Result.GetVisible("phase_result"));
        Assert.Empty(Sent<CS_ContentComplete>());
    }

    [Fact]
    public void A_composition_reply_without_the_main_costume_still_removes_the_material()
    {
        Enter();
        Stage.Wear(Rare);
        var material = Stage.Give(Plain)!;
        // No costume has the id 999,999, so the client can't find the main costume, but it must
        // still handle the material.
        Receive(new SC_CostumeMix { mixItem_mId = 999_999, materialItem_mId = material.mId, resultItemId = Plain });
        ExpectError("composed costume");
        Assert.False(Bags.GetItem(material.mId, out _));
    }

    [Fact]
    public void The_server_rejects_invalid_costume_requests()
    {
        Enter();
        var worn = Stage.Wear(Rare).mId;
        var rare = Stage.Give(Rare)!.mId;
        var plain = Stage.Give(Plain)!.mId;
        var top = Stage.Give(Plain + 10)!.mId;
        var legend = Stage.Give(Legend)!.mId;
        var other = Stage.Give(Legend)!.mId;
        var axe = Stage.Give(Axe)!.mId;
        // A copy of the ids, so that it keeps the old state if a request changes the backpack.
        var before = Player.Character.Backpack.ConvertAll(item => item.itemId);
        // In order: a costume with itself, a worn one as main and as material, two different
        // grades, two of the highest grade, and a material that is no costume.
        foreach (var (main, material) in ((int, int)[])[(plain, plain), (worn, rare), (rare, worn), (rare, plain), (legend, other), (plain, axe)])
            Send(new CS_CostumeMix { mixItem_mId = main, materialItem_mId = material });
        // A worn costume appears here just as the material, because strengthening a worn one is
        // allowed.
        foreach (var (target, material) in ((int, int)[])[(plain, plain), (rare, worn), (top, plain), (legend, plain), (axe, plain)])
            Send(new CS_CostumeEnchant { enchantItem_mId = target, materialItem_mId = material });
        Assert.Equal(before, Player.Character.Backpack.Select(item => item.itemId));
        AssertBothSidesAgree();
    }

    void OpenWith(ViewID view, params Item[] chosen)
    {
        Open(view, Held(chosen[0]));
        Pass(0.4f);
        // Opening the window has already chosen the first costume. The others are found by mId,
        // since several may share an item id.
        foreach (var item in chosen.Skip(1))
            Cards.Single(card => card.item!.mId == item.mId).OnClick();
    }

    void Begin(string button)
    {
        Click(button);
        Answer(PopUpMessageBox.ePopupResult.Ok);
    }

    /// <summary>
    /// Leaves the result on screen, so that the caller can inspect it before clicking
    /// btn_confirm_in_result.
    /// </summary>
    void Attempt(string button)
    {
        Begin(button);
        Pass(3.5f);
        Click("PopupCostumeResult/btn_confirm");
    }
}
