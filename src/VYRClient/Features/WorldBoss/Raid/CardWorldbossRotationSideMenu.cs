/*
 * Shows a raid boss's name in the side menu, in a normal and a pressed form.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>A boss in the list of the world raid.</summary>
public class CardWorldbossRotationSideMenu : UICard
{
    public int RaidId { get; private set; }

    public void SetData(WorldBossData boss)
    {
        RaidId = boss.id;
        SetLabel("label_worldbossrotationname", Localization.Get(boss.worldBossNameTextKey));
        SetLabel("label_worldbossrotationname_pressed", Localization.Get(boss.worldBossNameTextKey));
    }

    /// <summary>
    /// PopupWorldbossRotation passes the same id to all cards, so selecting one deselects the
    /// others.
    /// </summary>
    public void SetSelect(int id)
    {
        SetVisible("obj_side_press", id == RaidId);
        SetVisible("label_worldbossrotationname", id != RaidId);
    }
}
