namespace VYRClient;

/// <summary>Changes of a quest that <see cref="QuestTrigger"/> reports.</summary>
public enum eQuestTrigger { Create, Delete, Subscribe, Unsubscribe, Update, Complete, Fail, GainReward }
