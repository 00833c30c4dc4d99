/*
 * Gives quest tests a common way to start a hero with one quest, to read and use the tracker, and
 * to compare both sides. EnterAt writes the quest into the saved hero before login, so it must
 * come before the members that read the tracker or the player. TapCard and TalkTo wait for their
 * target first, since cards and characters may appear late.
 */
using System.Numerics;
using LocalServer;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

/// <summary>Starts a hero with a given quest, and reads and taps the cards of the quest tracker.</summary>
public abstract class QuestGame : ItemGame
{
    protected const int Elder = 2009, Slime = 1001;

    protected static QuestManager Manager => QuestManager.Instance;
    protected static WidgetHudQuest Tracker => UIManager.Find<WidgetHudQuest>()!;
    protected static int[] Tracked => [.. Tracker.FindQuestCards().Select(card => card.curQuest!.questId)];
    protected long Purse => Player.Character.Info.gold;

    /// <summary>
    /// The given quest replaces the saved list. Passing 2 for isCompleted starts with a finished
    /// quest whose reward is still unclaimed.
    /// </summary>
    protected void EnterAt(int questId, int zoneId, float x, float z, short level = 10, byte isCompleted = 0) => Enter(new Hero
    {
        ZoneId = zoneId, At = new Vector2(x, z), Level = level, Prepare = saved => saved.Quests = [new Quest { questId = questId, isCompleted = isCompleted }],
    });

    protected void TapCard(int questId)
    {
        Until(() => Tracked.Contains(questId));
        Press(Tracker.FindQuestCards().Find(card => card.curQuest!.questId == questId)!.Object);
        Frames(2);
    }

    /// <summary>Selects a nearby character, as a touch does, and waits until the UI <paramref name="opens"/> is shown.</summary>
    protected void TalkTo(int characterId, string opens)
    {
        Until(() => Zone.FindCharacterByCharId(characterId) != null);
        Zone.FindCharacterByCharId(characterId)!.GetZoneCharacterBehavior()!.Select();
        Until(() => UI.IsShow(opens), 2);
    }

    protected void AssertCountsAgree()
    {
        // Progress is capped at the value needed, so a side that counts further still agrees: 7 of
        // 6 compares as 6.
        static (int, long, bool, sbyte) Record(Quest quest) =>
            (quest.questId, Math.Min(quest.progressCount, quest.questData.completeValue), quest.IsCompletedQuest(), quest.state);
        // Instance quests are left out on the client's side because the server's list is compared
        // without them. Sorting makes the order of the two lists irrelevant.
        Assert.Equal(Player.Character.Quests.Select(Record).Order(), Manager.GetQuests().Where(quest => quest.questData is not InstanceQuestData).Select(Record).Order());
    }
}
