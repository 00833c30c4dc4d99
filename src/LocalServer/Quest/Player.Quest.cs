using VYRShareLib;

namespace LocalServer;

public sealed partial class Player
{
    /// <summary>Counts the character's progress in quests, as its client does. It is created anew in every zone, and stays empty for bots.</summary>
    public CharacterAi.QuestEvents QuestEvents { get; internal set; } = new();

    /// <summary>The quests of this instance that the player has reached, including completed ones.</summary>
    internal List<Quest> InstanceSteps { get; set; } = [];

    /// <summary>Quests that fail when the player leaves their area, and whose area the player is in.</summary>
    internal HashSet<Quest> QuestsInTheirArea { get; } = [];

    public Quest? FindQuest(int questId) => Character.Quests.Find(quest => quest.questId == questId);
}
