using Engine;

namespace VYRClient;

/// <summary>The number of monsters that are left in a party dungeon.</summary>
public class WidgetPartyDungeonMonsterKill : UIVYRWidget
{
    int _count;

    public void UpdateRemainMonsterCount(int count)
    {
        _count = count;
        Refresh();
    }

    public override void Refresh() => SetLabel("label_remain_monster_count_info", Localization.Format("UI_PartyDungeon_moncount", _count));

    protected override void OnInit() => UpdateRemainMonsterCount(0);
}
