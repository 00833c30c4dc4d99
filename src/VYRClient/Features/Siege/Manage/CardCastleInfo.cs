/*
 * Fills one castle card from the card's own Castle object. SetDataInfo and SetOnContents only
 * store state that Refresh later draws, so the caller sets both before it shows the card;
 * SetSelect changes its sprite at once.
 */
using VYRShareLib;

namespace VYRClient;

/// <summary>Shows a castle's owner and taxes, or a locked slot if there is no castle.</summary>
public class CardCastleInfo : UICard
{
    readonly Castle _castleInfo = new();
    /// <summary>
    /// Starts at -1, so the first Refresh draws the emblem even if it is 0. After that, the emblem
    /// is drawn again only when it changes.
    /// </summary>
    int _currentEmblem = -1;
    bool _isContentsOn;

    public int GetCastleID => _castleInfo.Id;

    public void SetDataInfo(Castle castle) => castle.CopyTo(_castleInfo);
    public void SetOnContents(bool isOn) => _isContentsOn = isOn;
    public void SetSelect(bool isSelected) => SetSpriteEnable("spr_select", isSelected);

    public override void Refresh()
    {
        SetVisible("obj_castleoff", !_isContentsOn);
        SetVisible("obj_castleon", _isContentsOn);
        if (!_isContentsOn || DataManager.Instance.GetCastleWarfareTable(_castleInfo.Id) is not { } row)
            return;
        // A guild id below 1 means that nobody owns the castle, so 0 replaces whatever emblem the
        // castle data holds.
        var emblem = _castleInfo.guildId < 1 ? 0 : _castleInfo.emblem;
        if (emblem != _currentEmblem)
        {
            _currentEmblem = emblem;
            this.ShowEmblem("spr_guildemblem", emblem);
        }
        SetVisible("obj_noowner", _castleInfo.guildId < 1);
        SetLabel("lbl_castlename", row.castleName, localize: true);
        SetLabel("lbl_guildname", _castleInfo.ownerGuildName);
        SetLabel("lbl_guildmastername", _castleInfo.ownerGuildMasterName);
        SetLabel("lbl_taxrate", $"{_castleInfo.taxRate}%");
        SetLabel("lbl_cache", $"{_castleInfo.accumCash:N0}");
        SetLabel("lbl_gold", $"{_castleInfo.accumGold:N0}");
        ChangeTexture("tex_castleicon", HudUtil.PathOf(UIName.PATH_SIEGE, row.assetPath1));
    }
}
