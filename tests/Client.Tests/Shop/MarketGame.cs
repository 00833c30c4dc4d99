using LocalServer;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

/// <summary>Shared helpers for the tests of shops, mail, trades and auctions.</summary>
public abstract class MarketGame : ItemGame
{
    protected static UserInfo Account => AccountInfo.Instance.userInfo!;

    /// <summary>Types a number into the number pad and confirms it.</summary>
    protected void Enter(long number)
    {
        foreach (var digit in $"{number}")
            Click($"btn_num{digit}");
        Click("PopupNumberPad/btn_ok");
    }

    /// <summary>Sends a request. Fails unless the client shows the text of the error <paramref name="why"/>.</summary>
    protected void AssertRefused(IPacket request, eCommonResult why)
    {
        Send(request);
        Assert.True(Sees(ServerTables.All.GetPacketMsgTable((int)why)!.LocalKey!), $"Not {why}, but: {ToastMessage}");
        UIManager.Hide<PopUpMessageBox>();
        Pass(3);
    }

    protected void Advance(TimeSpan span) => Stage.Run(() => Servers.Clock.Advance(span));
}
