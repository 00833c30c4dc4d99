using Engine;
using LocalServer;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

/// <summary>Shared helpers for tests of live events. The servers' clock starts on a Wednesday at noon.</summary>
public abstract class EventGame : ItemGame
{
    protected const int Ticket = 1621, Die = 1622;

    DateTime _start = new DateTime(2030, 1, 2, 12, 0, 0, DateTimeKind.Local).ToUniversalTime();

    protected override DateTime UtcStart => _start;
    protected override bool HasLiveEvents => true;
    protected static WebEventManager Events => WebEventManager.instance;
    protected int Gifts => Player.Character.Letters.Count(letter => letter.SubType == eMailSubType.MassiveMailEvent);

    protected long Count(int itemId) => Goods.Count(Player, itemId);

    /// <summary>Enters a zone, and closes the event windows that open by themselves.</summary>
    protected void EnterQuietly(Hero? hero = null)
    {
        Enter(hero ?? new Hero { Level = 32 });
        Click("PopupEventDaily/btn_close");
        Pass(2);
        Click("PopupTopbar/btn_close");
        Pass(3);
        Pipe.Forget();
    }

    protected void LogInAfter(double hours, Hero? other = null)
    {
        _start = Servers.Clock.UtcNow.AddHours(hours);
        LogInAnew(other);
        Pass(1);
    }

    /// <summary>Sends a request. Fails unless the client shows the error <paramref name="why"/> and no reward comes.</summary>
    protected void AssertRefused(IPacket request, eCommonResult why)
    {
        var before = (Count(Gold), Count(Gems), Count(Potion), Gifts);
        Pass(3);
        Send(request);
        Assert.Equal(Localization.Get(why == eCommonResult.AlreadyAquireRewardStep ? "Result_AlreadyAquireRewardStep" : $"Result_{why}"), ToastMessage);
        Assert.Equal(before, (Count(Gold), Count(Gems), Count(Potion), Gifts));
    }
}
