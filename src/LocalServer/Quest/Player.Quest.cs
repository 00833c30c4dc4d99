using VYRShareLib;

namespace LocalServer;

public sealed partial class Player
{
    /// <summary>What counts the character's deeds, as its client does. It is filled anew in every zone, and stays empty for bots.</summary>
    public CharacterAi.QuestEvents QuestEvents { get; internal set; } = new();

    /// <summary>The steps of this instance that the player has come to, the completed ones too.</summary>
    internal List<Quest> InstanceSteps { get; set; } = [];

    /// <summary>The quests that fail when the player leaves their area, in which it stands.</summary>
    internal HashSet<Quest> QuestsInTheirArea { get; } = [];

    public Quest? FindQuest(int questId) => Character.Quests.Find(quest => quest.questId == questId);
}
