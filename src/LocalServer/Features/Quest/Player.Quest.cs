using VYRShareLib;

namespace LocalServer;

public sealed partial class Player
{
    /// <summary>Counts events for the character's quests, by the client's rules. Created again in every zone.</summary>
    public CharacterAi.QuestEvents QuestEvents { get; internal set; } = new();

    /// <summary>Quests of the current instanced zone that the player has started, including completed ones.</summary>
    internal List<Quest> InstanceSteps { get; set; } = [];

    /// <summary>Quests whose area the player is in, and which fail when he leaves it.</summary>
    internal HashSet<Quest> QuestsInTheirArea { get; } = [];

    public Quest? FindQuest(int questId) => Character.Quests.Find(quest => quest.questId == questId);
}
