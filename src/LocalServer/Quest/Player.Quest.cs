using VYRShareLib;

namespace LocalServer;

public sealed partial class Player
{
    /// <summary>Tracks the progress of the character's quests with the same rules as its client. Created again in every zone; empty for bots.</summary>
    public CharacterAi.QuestEvents QuestEvents { get; internal set; } = new();

    /// <summary>Quests of the current instanced zone that the player has started, including completed ones.</summary>
    internal List<Quest> InstanceSteps { get; set; } = [];

    /// <summary>Quests whose area the player is in, and which fail when he leaves it.</summary>
    internal HashSet<Quest> QuestsInTheirArea { get; } = [];

    public Quest? FindQuest(int questId) => Character.Quests.Find(quest => quest.questId == questId);
}
