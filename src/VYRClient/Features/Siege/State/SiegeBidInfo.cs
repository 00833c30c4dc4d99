using VYRShareLib;

namespace VYRClient;

/// <summary>The bids for a castle.</summary>
public class SiegeBidInfo
{
    readonly List<BiddingInfo> _lstBidRankGuilds = [];
    eSiegeBidType _eBidState;
    long _bidGold;

    public eSiegeBidType eBidState { get => _eBidState; set => _eBidState = value; }

    /// <summary>Bids of the guilds, highest first.</summary>
    public List<BiddingInfo> lstBidRankGuilds => _lstBidRankGuilds;

    /// <summary>Total gold that the player's guild has bid: the sum of its open and its blind bid.</summary>
    public long bidGold { get => _bidGold; set => _bidGold = value; }

    public void Reset()
    {
        _lstBidRankGuilds.Clear();
        _bidGold = 0;
        _eBidState = eSiegeBidType.Normal;
    }
}
