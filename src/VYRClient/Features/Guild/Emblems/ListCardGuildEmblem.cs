/*
 * Shows one guild emblem as a card in a grid. Assigning emblemData redraws only the icon. SetName
 * and SetUnlockLevel read the stored data, so they must run after that, and in this order, because
 * both set the visibility of the name and the lock state has to win.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>An emblem with its name, or with the level that unlocks it.</summary>
public class ListCardGuildEmblem : UICard
{
    GuildEmblemData? _emblemData;

    public GuildEmblemData? emblemData
    {
        get => _emblemData;
        set
        {
            _emblemData = value;
            SetIcon();
        }
    }

    public static ListCardGuildEmblem CreateGuildEmblem(SceneObject parent) => CardGrid.Show<ListCardGuildEmblem>(parent);

    public void SetIcon() => this.ShowEmblem("tex_emblemIcon", _emblemData?.guildEmblemID ?? 0);
    public void SetSelect(bool isSelect) => SetVisible("tex_select", isSelect);

    public void SetName()
    {
        SetVisible("lbl_emblemName", _emblemData is not null);
        if (_emblemData is not null)
            SetLabel("lbl_emblemName", Localization.Get(_emblemData.EmblemName));
    }

    public void SetUnlockLevel(int guildLevel)
    {
        // Without emblem data the comparison with null is false, so the card counts as unlocked.
        // With unlockLevel 5, a guild of level 4 is locked and one of level 5 is not.
        var isLocked = guildLevel < _emblemData?.unlockLevel;
        SetVisible("obj_lock", isLocked);
        SetVisible("lbl_emblemName", !isLocked);
        SetLabel("lbl_unlockLevel", Localization.Format("UI_Guild_Level", _emblemData?.unlockLevel));
    }

    protected override void OnInit()
    {
        SetLabel("lbl_emblemName", "");
        foreach (var key in (string[])["obj_num", "obj_lock", "tex_emblemIcon", "tex_select"])
            SetVisible(key, false);
    }
}
