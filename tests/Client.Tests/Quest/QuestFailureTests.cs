/*
 * Checks what the server does when a quest fails or restarts. The first test gives the ambush
 * quest other fail types, brings the hero to the quest's target, starts its event and lets Cause
 * trigger the matching failure; it then expects one failure message and the earlier hunt quest in
 * its place. The second test changes a daily quest's table row so that it restarts on a
 * disconnect. That row is shared state, so it is reset even when the test fails.
 */
using System.Numerics;
using LocalServer;
using VYRShareLib;

namespace ClientTests;

/// <summary>Tests the ambush quest with each fail type but its own, which is the hero's death.</summary>
public sealed class QuestFailureTests : ServerTest
{
    const int Hunt = 10072, Ambush = 10073, Thief = 1005, Meadow = 2;

    static readonly Vector3 Square = new(100, 0, 90);

    [Theory]
    [InlineData(eQuestFailType.Zone)]
    [InlineData(eQuestFailType.FieldLayer)]
    [InlineData(eQuestFailType.Area)]
    [InlineData(eQuestFailType.TargetDead)]
    public void Each_fail_type_fails_the_quest_once_and_restarts_its_chain(eQuestFailType why)
    {
        var client = EnterZone("Alice", new Place(1, Square), prepare: saved =>
        {
            saved.Info.level = 6;
            saved.Quests = [new Quest { questId = Ambush }];
        });
        var quest = client.Player.FindQuest(Ambush)!;
        var usual = ServerTables.All.GetQuestData(Ambush)!;
        // The quest is unsubscribed before its data is swapped and subscribed again afterwards, so
        // that the events it listens to follow the new fail type.
        client.Player.QuestEvents.UnsubcribeQuest(quest);
        // A fresh data object is built instead of editing the table row, so the changed fail type
        // stays with this one quest.
        quest.questData = new EpicQuestData
        {
            questId = Ambush, questType = usual.questType, questAreaId = usual.questAreaId, failQuestId = Hunt, failType = (byte)why, targetDeadFail = [Thief],
        };
        quest.questData.SetAreaData(usual.areaData);
        client.Player.QuestEvents.SubcribeQuest(quest);
        Pass(0.2);
        Servers.Run(() => Servers.Game.Travel.To(client.Player, new Place(1, usual.GetTargetPos())));
        Pass(0.2);
        client.Ask<SC_SyncEvent>(new CS_SyncEvent { eventName = usual.behaviour!, eventId = 2 });
        Pass(0.2);
        // The same object must still be held here. This shows that neither the journey nor the
        // event has failed the quest already, so the failure below comes from Cause.
        Assert.Same(quest, client.Player.FindQuest(Ambush));

        Cause(client, why);
        Pass(0.2);
        // Single rejects both a missing and a repeated failure message, which is the "once" of the
        // test's name.
        Assert.Equal((Ambush, why), client.Received.OfType<SC_QuestComplete>().Where(news => news.failed).Select(news => (news.questId, news.failType)).Single());
        Assert.Equal(Hunt, client.Player.Character.Quests.Single(held => held.GetQuestCategory() == eQuestCategory.Epic).questId);
    }

    /// <summary>The daily quest for party dungeons, changed to start again after each disconnect.</summary>
    [Fact]
    public void A_quest_that_restarts_on_a_disconnect_keeps_a_dungeon_won_during_it()
    {
        const int PartyDungeons = 35020, Crypt = 6;
        var row = ServerTables.All.GetQuestData(PartyDungeons)!;
        row.failType = (byte)eQuestFailType.Disconnect;
        row.failQuestId = PartyDungeons;
        try
        {
            var client = EnterZone("Alice", prepare: saved =>
            {
                saved.Info.level = 60;
                saved.Quests = [new Quest { questId = PartyDungeons, progressCount = 1 }];
                // The saved count is 1, and one dungeon was won while the hero was away. The
                // expected 1 is the restart clearing the old count and the win then adding one;
                // without the restart it would be 2, without the win 0.
                saved.WonWhileAway = [Crypt];
            });
            Assert.Equal(1, client.Player.FindQuest(PartyDungeons)!.progressCount);
        }
        finally
        {
            row.failType = 0;
            row.failQuestId = 0;
        }
    }

    /// <summary>
    /// Triggers one failure by the event that belongs to it. Area moves the hero within the zone,
    /// from the quest's target back to the starting square, while Zone leaves for another zone.
    /// TargetDead falls to the default branch, which slays the first thief, the character listed in
    /// targetDeadFail.
    /// </summary>
    void Cause(ScriptedClient client, eQuestFailType why)
    {
        switch (why)
        {
            case eQuestFailType.Zone:
                Travel.SetDestination(client.Player, new Place(Meadow, new Vector3(20, 0, 200)));
                client.ChangeZone(eZoneChangeType.QuestTeleport);
                break;
            case eQuestFailType.FieldLayer:
                client.Send(new CS_SyncEventFieldLayerLeave());
                break;
            case eQuestFailType.Area:
                Servers.Run(() => Servers.Game.Travel.To(client.Player, new Place(1, Square)));
                break;
            default:
                Servers.Run(() => Servers.Game.Fight.Slay(client.Player.Zone.Actors.First(actor => actor.Ai.charId == Thief), client.Actor));
                break;
        }
    }
}
