using VYRShareLib;

namespace LocalServer;

/// <summary>Gives characters a title, and its status effect, for some achievements.</summary>
static class Titles
{
    /// <summary>The achievements whose reward includes a title, lowest title first.</summary>
    static readonly (int Achievement, byte Title)[] TitlesByAchievement = [(60041, 1), (60171, 2), (60181, 3), (60191, 4), (60045, 5)];

    static LoaderTitle Table => ServerTables.All.loaderTitle;

    /// <summary>Gives the character the highest title for its claimed achievements, with the title's status effect.</summary>
    public static void SetHighest(Player player)
    {
        var info = player.Character.Info;
        var actor = player.Actor;
        var title = TitlesByAchievement.LastOrDefault(entry => HasClaimed(player, entry.Achievement)).Title;
        if (title != info.titleId)
        {
            info.titleId = title;
            actor.Record.titleId = title;
            actor.PendingUpdate.listCharacterEquip.Add(new CharacterEquip { equipType = eEquipSlot.Title, equipId = title });
            player.Save();
        }
        var allEffects = Table._titleDataDic!.Values.Select(row => row.statusEffectId);
        StatusEffects.ApplyOnly(actor, Table.GetTitleData(title)?.statusEffectId ?? 0, allEffects);
    }

    /// <summary>Whether an achievement's reward was claimed. Past steps of a chain count as claimed.</summary>
    static bool HasClaimed(Player player, int achievementId)
    {
        var row = ServerTables.All.loaderAchievement.GetAchievementData(achievementId)!;
        return player.Character.Achievements.Exists(IsPast);

        bool IsPast(Achievement own)
        {
            if (own.GetAchievementData() is not { } current || current.defaultId != row.defaultId)
                return false;
            return current.step > row.step || (current.step == row.step && own.IsGetReward());
        }
    }
}
