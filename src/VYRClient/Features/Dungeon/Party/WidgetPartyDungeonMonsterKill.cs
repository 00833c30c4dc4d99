using Engine;

namespace VYRClient;

/// <summary>How many monsters are left in a party's dungeon.</summary>
public class WidgetPartyDungeonMonsterKill : UIVYRWidget
{
    public void UpdateRemainMonsterCount(int count) => SetLabel("label_remain_monster_count_info", Localization.Format("UI_PartyDungeon_moncount", count));

    protected override void OnInit() => UpdateRemainMonsterCount(0);
}
