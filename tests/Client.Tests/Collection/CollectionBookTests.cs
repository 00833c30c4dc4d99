/*
 * Completes entries of the collection book by giving items and counting kills on the server, then
 * compares bonuses, rewards and alarms with what the client shows. Bonus entries raise a stat by
 * themselves, while reward entries raise an alarm until they are claimed with CS_CollectionReward.
 * Stage changes the server's side, so Pass or Until must let the client catch up before
 * CollectionManager or AlarmManager is read.
 */
using LocalServer;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

public class CollectionBookTests : ItemGame
{
    /// <summary>
    /// Slime is a monster id and AxeReward a collection id, so their equal values are unrelated.
    /// The slime reward needs 20 kills and the slime bonus 300; the axe reward needs Axe and the
    /// axe bonus Axe + 7.
    /// </summary>
    const int Slime = 1001, SlimeReward = 251, SlimeBonus = 201, AxeReward = 1001, AxeBonus = 1004;

    static CollectionManager Book => CollectionManager.instance;
    static bool HasAlarm => AlarmManager.instance.HasCollectionAlarmForBadge();
    /// <summary>
    /// Needs an open PopupMenuSide; without one it throws instead of returning false.
    /// </summary>
    static bool TabHasBadge(eCollectionCategory tab) => UIManager.Find<PopupMenuSide>()!.GetBadgeCard((int)tab) != null;

    void OpenBook()
    {
        Book.OpenUI();
        Pass(1);
    }

    [Fact]
    public void A_collection_bonus_is_applied_once_and_survives_a_new_login()
    {
        Enter();
        var before = Me.GetCharacterAi().GetStat(eStat.Dmg);
        // Two axes are given, yet the stat may rise by 3 only once.
        Stage.Give(Axe + 7, 2);
        Pass(1);
        AssertBonus();
        var completed = Player.Character.Collections.Find(static entry => entry.collectionId == AxeBonus)!.completeDate;
        Assert.Equal(Player.Server.Clock.LocalNow, completed, TimeSpan.FromSeconds(5));
        Play(Stage.Travel(Meadow));
        AssertBonus();
        LogInAnew();
        AssertBonus();
        Assert.False(HasAlarm);

        // Compares the client's and the server's value with the one before the gift, so a bonus
        // added again by a zone change or login would show on either side.
        void AssertBonus() => Assert.Equal((before + 3, before + 3), (Me.GetCharacterAi().GetStat(eStat.Dmg), Player.Actor.Ai.GetStat(eStat.Dmg)));
    }

    [Fact]
    public void Each_kill_counts_once_for_a_collection_after_a_zone_change()
    {
        Enter();
        Play(Stage.Travel(Meadow));
        Stage.EmptyZone();
        // Starts at 298, so the first kill must give exactly 299 and the second completes the
        // entry at 300.
        Stage.Defeated(Slime, 298);
        Kill();
        Assert.Equal(299, Book.GetCollection(SlimeBonus)!.progressValue);
        Kill();
        Assert.Contains(Book.GetCollection(SlimeBonus)!.GetCollectionData()!.Bonus!.unitList![0].amount.ToString(), ToastMessage);
        Assert.Equal(Player.Actor.Ai.GetStat(eStat.Def), Me.GetCharacterAi().GetStat(eStat.Def));

        void Kill()
        {
            var slime = Stage.Spawn(Slime);
            Pass(0.5f);
            Stage.Run(() => Player.Server.Fight.ApplyHit(Player.Actor, slime, new() { amount = 100000 }));
            Pass(0.5f);
        }
    }

    [Fact]
    public void A_collection_reward_is_paid_once_and_then_loses_its_badge()
    {
        Enter();
        Assert.False(HasAlarm);
        Stage.Give(Axe);
        OpenBook();
        // This progress arrives while the book is open; the alarm and badge for the axe must
        // outlast it.
        Stage.Defeated(Slime, 1);
        Pass(1);
        Assert.True(HasAlarm);
        Assert.True(TabHasBadge(eCollectionCategory.Weapon));

        var gold = Goods.Count(Player, Gold);
        PopupMenuSide.ChangeTab((int)eCollectionCategory.Weapon);
        Press(UIManager.Find<Windowcollection>()!.Object.AllInChildren<ListCardCollectionItem>()[0], "btn_fold");
        var entries = UIManager.Find<Windowcollection>()!.Object.AllInChildren<ListCardCollectionItemSub>();
        Assert.Equal([Axe, Axe + 3, Axe + 5, Axe + 7], entries.Select(card => card.itemData!.itemId));
        // The second press must not send another claim. The packet sent by hand below bypasses the
        // window and shows that the server refuses to pay twice.
        for (var i = 0; i < 2; i++)
        {
            Press(entries[0].GetUIEventObject("obj_reward1")!.Object.AllInChildren<CardItem>()[0].Object);
            Pass(1);
        }
        Assert.Single(Sent<CS_CollectionReward>());
        Send(new CS_CollectionReward { collectionId = AxeReward });
        Assert.True(Sees("Result_AlreadyGotReward"));
        Assert.Equal(gold + 200, Goods.Count(Player, Gold));
        Assert.False(HasAlarm);
        Assert.False(TabHasBadge(eCollectionCategory.Weapon));
    }

    /// <summary>Below level 10, gear from the warehouse earns no rewards: such a character can be deleted at once, and the next one would earn them again.</summary>
    [Theory]
    [InlineData(9, false)]
    [InlineData(10, true)]
    public void Gear_from_the_warehouse_earns_collection_rewards_from_level_10_on(short level, bool isRewarded)
    {
        const int stored = 1_000_000;
        Enter(new Hero { Level = level });
        Stage.Run(() => Player.Account.Warehouse.Add(new Item { mId = stored, itemId = Axe, count = 1, slotType = (byte)eInventoryType.Warehouse }));
        Send(new CS_ItemMoveSlot { slotTo = eInventoryType.Backpack, npczId = Stage.Spawn(Keeper).Id, itemList = [new(stored, Axe, 1, eInventoryType.Warehouse)] });
        Pass(1);
        // The entry is completed at both levels; only the claimable reward, seen by its alarm,
        // depends on the level.
        Assert.True(Book.GetCollection(AxeReward)!.IsComplete());
        Assert.Equal(isRewarded, HasAlarm);
    }

    /// <summary>
    /// The slime reward lacks one kill of 20. The axe bonus is complete, but has nothing to claim
    /// and is refused as an invalid argument.
    /// </summary>
    [Theory]
    [InlineData(SlimeReward, "Result_NotCompleted")]
    [InlineData(AxeBonus, "Result_InvalidArgument")]
    [InlineData(7, "Result_InvalidArgument")]
    public void Claims_of_unavailable_collection_rewards_are_rejected(int collectionId, string message)
    {
        Enter();
        Stage.Give(Axe + 7);
        Stage.Defeated(Slime, 19);
        Pass(3);
        Send(new CS_CollectionReward { collectionId = collectionId });
        Assert.True(Sees(message));
    }

    [Fact]
    public void A_collection_reward_reply_without_a_record_still_clears_the_alarm()
    {
        Enter();
        Stage.Defeated(Slime, 20);
        // Waits for the alarm first, so that its disappearance can only follow the reply.
        Until(() => HasAlarm);
        Receive(new SC_CollectionReward { collectionId = SlimeReward });
        Until(() => !HasAlarm);
    }
}
