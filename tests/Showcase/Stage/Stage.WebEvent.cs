using VYRClient;
using VYRShareLib;

namespace Showcase;

// Prepares calendar events, bingo, fountains and wishes.
public sealed partial class Stage
{
    /// <summary>Switches on attendance, bingo, hot time and similar events. Must run before the hero enters.</summary>
    [Step("live events")]
    public void LiveEvents() => servers.Options.HasLiveEvents = true;

    /// <summary>Moves the clocks of server and client ahead.</summary>
    [Step("pass hours")]
    public void PassHours(float hours) => Run(() =>
    {
        servers.Clock.Advance(TimeSpan.FromHours(hours));
        GameManager.Instance.SetServerLocalTime(servers.Clock.LocalNow);
    });

    /// <summary>Picks only the first <paramref name="cells"/> cells of the hero's bingo board, row by row, and sets its points.</summary>
    [Step("bingo")]
    public void PickBingo(int cells, int points = 0) => Run(() =>
    {
        var board = Player.Character.Bingo;
        board.Picked = (1 << cells) - 1;
        board.Points = points;
    });

    /// <param name="kind">reward of the next coin thrown into a fountain: None, Currency, Item or WorldBuff</param>
    [Step("next coin wins")]
    public void NextCoinWins(string kind) => Server.Fountains.NextWin = Enum.Parse<eFountainRewardType>(kind);

    /// <param name="type">the fountain: Gold or Cash</param>
    [Step("fill fountain")]
    public void FillFountain(string type, long pot) =>
        Run(() => Server.Fountains.SetPot(Player, Server.Fountains.Of(ServerGroupId, Enum.Parse<eFountainType>(type)), pot));

    [Step("failed wishes")]
    public void FailWishes(int wishId, int tries, int rewards = 0) => Run(() =>
    {
        Player.Character.Wishes.RemoveAll(record => record.id == wishId);
        Player.Character.Wishes.Add(new WishEvent { id = wishId, wishCount = tries, rewardCount = rewards });
    });
}
