using VYRShareLib;

namespace VYRClient;

// The pages of the daily guild quests and of the guild levels' benefits.
public partial class WindowGuildManage
{
    readonly List<ListCardGuildQuestDaily> _lstGuildQuests = [];

    /// <summary>Sorts quests with claimable rewards first, and quests with claimed rewards last.</summary>
    public static int CompareQuest(GuildQuest a, GuildQuest b) => (GroupOf(a), a.questId).CompareTo((GroupOf(b), b.questId));

    static int GroupOf(GuildQuest quest)
    {
        if (quest.IsCompleteGuildQeust())
            return 0;
        return quest.IsRewardCompleteGuildQuest() ? 2 : 1;
    }

    /// <summary>Returns a copy of a quest, in the state QuestRewarded if the player has claimed the reward.</summary>
    static GuildQuest WithOwnRewardState(GuildQuest quest)
    {
        var copy = quest.Clone();
        if (Guilds.HasClaimed(quest))
            copy.state = GuildManager.QuestRewarded;
        return copy;
    }

    static void OnSelectGuildEffectCard(UICard card)
    {
        UIManager.Hide<PopupHudBuffTooltip>();
        if (card is ListCardGuildManageEffect { guildLevelData: { } row } && DataManager.Instance.GetSkillData((short)row.guildSkill, level: 1) is { } skill)
            // ranking: true moves the tooltip if it would leave the screen.
            PopupHudBuffTooltip.ShowInfo(skill.id, ranking: true, mythOptValut1: 0);
    }

    void InitQuestList()
    {
        var rows = DataManager.Instance.loaderGuild?.GetGuildQuestDataList() ?? [];
        this.FillFromTop("grd_tab_guildquestdaily", rows, ListCardGuildQuestDaily.CreateCard, (card, row) =>
        {
            card.UpdateQuest(row);
            _lstGuildQuests.Add(card);
        });
    }

    void RefreshGuildMissionInfo()
    {
        List<GuildQuest> quests = [.. Guilds.guildQuests.Select(WithOwnRewardState)];
        quests.Sort(CompareQuest);
        // Checks that the server has already sent the guild's quests, one for each card.
        var hasQuestForEachCard = quests.Count == _lstGuildQuests.Count;
        if (ZonePlayer.OwnCharacter != null && hasQuestForEachCard)
            this.FillFromTop("grd_tab_guildquestdaily", quests, ListCardGuildQuestDaily.CreateCard, (card, quest) => card.InitData(quest));
    }

    void RefreshGuildEffectInfo()
    {
        var myGuildLevel = Guilds.MyGuild?.level ?? 0;
        List<GuildLevelData> guildEffectList = [.. DataManager.Instance.loaderGuild.GetGuildLevelDataDic().Select(entry => entry.Value)];
        this.FillRows("obj_grid3", ListCardGuildBase.EffectKind, nameof(ListCardGuildManageEffect), guildEffectList, (card, row) =>
        {
            ((ListCardGuildManageEffect)card).guildLevelData = row;
            // Selects the cards of all levels that the guild has reached.
            card.SetSelect(myGuildLevel >= row.guildLevel);
        }, OnSelectGuildEffectCard);
    }
}
