/*
 * Checks the registry of feature managers, which are looked up by eContentsType or through an
 * accessor of their own. A manager is created on first access and then kept until RemoveContents
 * drops it. ContentsEvent calls the existing managers one after another, and each manager owns the
 * coroutines it starts. The constructor creates a scene before each test. The last test covers the
 * scene events of EventManager.
 */
using System.Collections;
using Engine;
using VYRClient;

namespace ClientTests;

public class ContentsManagerTests : HeadlessGame
{
    public ContentsManagerTests() => Scenes.Create("start");

    [Fact]
    public void Every_feature_has_a_manager_that_its_accessor_returns()
    {
        Assert.Same(PartyManager.Instance, PartyManager.Instance);
        Assert.Same(PartyManager.Instance, ContentsManager.Instance[eContentsType.Party]);
        // Asking for a manager as the wrong type gives null instead of a failed cast.
        Assert.Null(ContentsManager.Get<MailManager>(eContentsType.Party));
        // These values have no manager. The last one lies outside of the enum and must give null
        // too, not an exception.
        eContentsType[] without = [eContentsType.None, eContentsType.UnionBattle, eContentsType.SiegeWarfare, eContentsType.__MAX__, (eContentsType)(-1)];
        foreach (var type in Enum.GetValues<eContentsType>().Concat(without))
            Assert.Equal(!without.Contains(type), ContentsManager.Get<iContents>(type) is not null);
        iContents[] accessors =
        [
            ShardManager.instance, GuildManager.instance, ShopManager.instance, AchievementManager.instance, WebEventManager.instance, SkillManager.instance,
            InventoryManager.instance, ChatManager.Instance, CommunityManager.Instance, ManorManager.instance, MailManager.Instance, AllianceManager.instance,
            ItemCraftManager.Instance, AlarmManager.instance, AlarmPopupManager.instance, DungeonManager.Instance, FreeTeleportManager.Instance,
            QuickSlotManager.instance, PetManager.instance, RankingUIManager.Instance, BMShopManager.instance, StatRuneManager.instance, AuctionManager.instance,
            GuildRaidManager.instance, SiegeManager.instance, ColosseumManager.instance, WorldRaidManager.instance, CollectionManager.instance, WishManager.instance,
        ];
        Assert.DoesNotContain(null, accessors);
    }

    [Fact]
    public void Feature_managers_are_called_in_order_even_if_one_throws()
    {
        // The managers are created in a different order from the one expected below, so calling
        // them in the order of creation would fail.
        _ = WishManager.instance;
        _ = ShardManager.instance;
        _ = ChatManager.Instance;
        var called = new List<iContents>();
        ContentsManager.Instance.ContentsEvent(contents =>
        {
            called.Add(contents);
            if (contents is ChatManager)
                throw new InvalidOperationException("broken");
        });
        // Only the three managers created above are called, and the exception of the second does
        // not keep the third from its turn.
        Assert.Equal([ShardManager.instance, ChatManager.Instance, WishManager.instance], called);
        ExpectError(nameof(ChatManager));

        // An error that repeats every frame is logged once a minute.
        ContentsManager.Instance.ContentsEvent(contents => throw new InvalidOperationException("broken again"));
        // ChatManager failed a moment ago, so its second error is held back. The other two fail
        // for the first time and are logged, which shows that the limit applies to each manager
        // separately.
        Assert.DoesNotContain(Errors, error => error.Contains(nameof(ChatManager)));
        ExpectError(nameof(ShardManager));
        ExpectError(nameof(WishManager));
    }

    [Fact]
    public void Updating_all_feature_managers_allocates_nothing()
    {
        // Creates all managers first, since creating them inside the measured loop would count as
        // an allocation.
        foreach (var type in Enum.GetValues<eContentsType>())
            ContentsManager.Get<iContents>(type);
        var contents = ContentsManager.Instance;
        var game = GameManager.Instance;
        SceneLoader.Instance.mSceneType = eSceneType.Zone;
        // Lets the managers do their first-time work before measuring.
        Frames(10);
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 100; i++)
        {
            contents.EachFrame();
            game.EachFrame();
        }
        // The counter covers this thread only and has to match to the byte, so even one small
        // object in 100 rounds fails the test.
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }

    [Fact]
    public void A_manager_stops_only_its_own_coroutines()
    {
        var chat = ChatManager.Instance;
        var mail = MailManager.Instance;
        var first = chat.StartCoroutine(Forever())!;
        var second = chat.StartCoroutine(Forever())!;
        // The coroutine belongs to the chat, so a request from another manager has no effect.
        mail.StopCoroutine(first);
        Assert.False(first.IsDone);
        chat.StopCoroutine(first);
        Assert.True(first.IsDone);
        Assert.False(second.IsDone);
        // Removing a manager ends the coroutines it still has, and the next access creates a new
        // manager.
        ContentsManager.Instance.RemoveContents(eContentsType.Chat);
        Assert.True(second.IsDone);
        Assert.NotSame(chat, ChatManager.Instance);

        static IEnumerator Forever()
        {
            // Never ends by itself, so IsDone can only become true by stopping it.
            while (true)
                yield return null;
        }
    }

    [Fact]
    public void The_unload_event_of_a_scene_has_the_type_and_zone_that_were_loaded()
    {
        var told = new List<(eSceneType, eSceneTriggerType, int)>();
        EventManager.Trigger.GetSceneTrigger().onScene += (scene, type, zone) => told.Add((scene, type, zone));
        EventManager.LoadScene(3, eSceneType.Zone);
        // UnloadScene gets no arguments: the type and zone in its event have to be remembered from
        // LoadScene.
        EventManager.UnloadScene();
        Assert.Equal([(eSceneType.Zone, eSceneTriggerType.Load, 3), (eSceneType.Zone, eSceneTriggerType.Unload, 3)], told);
    }
}
