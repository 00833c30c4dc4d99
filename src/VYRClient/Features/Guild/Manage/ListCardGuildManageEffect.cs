/*
 * Fills a row with the member limit, buff and contents of one guild level. The caller sets
 * guildLevelData before SetData; without it the labels stay as they are.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The benefits of a guild level.</summary>
public class ListCardGuildManageEffect : ListCardGuildBase
{
    public GuildLevelData? guildLevelData;

    public override void SetData()
    {
        if (guildLevelData is not { } row)
            return;
        var effect = DataManager.Instance.GetStatusEffect(row.guildSkill);
        SetLabels("lbl_guildlevel", $"{row.guildLevel}");
        SetLabels("lbl_membercount", $"{row.maxGuildMemberNum}");
        // A level whose skill has no status effect shows blank buff texts, whereas missing
        // contents show a dash.
        SetLabels("lbl_guildbuff", effect is null ? "" : Localization.Get(effect.desc));
        SetLabels("lbl_buffvalues", effect is null ? "" : Localization.Get(effect.effectDesc));
        SetLabels("lbl_contents", string.IsNullOrEmpty(row.guildContentsDesc) ? "-" : Localization.Get(row.guildContentsDesc));
    }
}
