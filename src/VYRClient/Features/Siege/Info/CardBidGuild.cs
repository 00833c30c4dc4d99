/*
 * Draws one row of the bid ranking from the values that SetData stores. Rank must be set before
 * SetData, whose Refresh derives the place and the qualifier mark from it.
 */
namespace VYRClient;

/// <summary>A row in the list of bids.</summary>
public class CardBidGuild : UICard
{
    string? _guildname;
    int _emblem, _castleId, _settingEmblemId = -1;

    /// <summary>Index in the list of bids.</summary>
    public int Rank { get; set; }

    public long BidGold { get; private set; }

    public void SetData(int castleId, int emblemId, long gold, string? guildName)
    {
        _castleId = castleId;
        _emblem = emblemId;
        BidGold = gold;
        _guildname = guildName;
        Refresh();
    }

    public override void Refresh()
    {
        SetLabel("lbl_rank", $"{Rank + 1}");
        // Rank counts from 0: with 3 qualifiers, ranks 0 to 2 get the mark.
        if (SiegeManager.instance.GetCastleInfo(_castleId) is { } castle)
            SetVisible("obj_pass", Rank < UISiegeInfo_BidSiege.QualifierCount(castle));
        // Skips the emblem when the id is already shown.
        if (_emblem != _settingEmblemId)
        {
            _settingEmblemId = _emblem;
            this.ShowEmblem("tex_emblem", _emblem);
        }
        SetLabel("lbl_guildname", _guildname);
        SetLabel("lbl_bidgold", $"{BidGold:N0}");
    }
}
