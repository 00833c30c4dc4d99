namespace VYRClient;

/// <summary>What happens to a quest when its trigger reports it.</summary>
public enum eQuestTrigger { Create, Delete, Subscribe, Unsubscribe, Update, Complete, Fail, GainReward }
