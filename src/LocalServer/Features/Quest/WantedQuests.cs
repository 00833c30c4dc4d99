using VYRShareLib;

namespace LocalServer;

/// <summary>Handles wanted quests from the notice boards. Only one can run at a time.</summary>
static class WantedQuests
{
    public static void Register(GameServer server)
    {
        server.InZone<CS_QuestAdd>(Accept);
        server.InZone<CS_QuestGiveUp, SC_QuestGiveUp>(GiveUp);
    }

    /// <summary>Returns the quest that guides the player to the notice board, or null.</summary>
    public static ZoneQuestData? GuideOf(ZoneQuestData wanted) => ServerTables.All.loaderQuest.GetZoneGuideQuest(wanted.completeNpc);

    public static void RemoveGuideQuest(Player player, ZoneQuestData wanted)
    {
        if (GuideOf(wanted) is { } guide)
            Quests.Remove(player, guide.questId);
    }

    static void Accept(Player player, CS_QuestAdd request)
    {
        var result = Check(player, request);
        if (result != eCommonResult.Success)
            player.Send(new SC_QuestAdd { result = result });
        else
            Quests.Add(player, request.questId);
    }

    static eCommonResult Check(Player player, CS_QuestAdd request)
    {
        if (ServerTables.All.GetQuestData(request.questId)?.GetZoneQuestData() is not { } row)
            return eCommonResult.InvalidQuest;
        if (!QuestSteps.IsAt(player, request.characterzId, row.acceptNpc))
            return eCommonResult.InvalidZoneCharacter;
        if (player.Character.Info.level < row.requireLevel)
            return eCommonResult.LowLevelForAddQuest;
        var held = player.Character.Quests.FindAll(quest => quest.GetQuestCategory() == eQuestCategory.Zone);
        if (held.Exists(quest => quest.IsRunning()))
            return eCommonResult.AlreadyGainZoneQuest;
        // Finds the next quest of a begun chain. New chains start with defaultId.
        var next = held.Find(quest => ((ZoneQuestData)quest.questData).defaultId == row.defaultId)?.questId ?? row.defaultId;
        return next == row.questId ? eCommonResult.Success : eCommonResult.InvalidQuest;
    }

    static SC_QuestGiveUp GiveUp(Player player, CS_QuestGiveUp request)
    {
        if (player.FindQuest(request.questId) is not { } quest || !quest.IsRunning())
            return new() { result = eCommonResult.NotHaveQuest };
        if (quest.questData.GetZoneQuestData() is not { } row)
            return new() { result = eCommonResult.InvalidQuest };
        RemoveGuideQuest(player, row);
        // Resets the quest to NotRunning, so that the player can accept it again.
        return new() { quest = Quests.AddRecord(player, row.questId, eQuestRunState.NotRunning) };
    }
}
