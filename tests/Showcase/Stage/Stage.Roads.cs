using System.Collections;
using LocalServer;
using VYRClient;
using VYRShareLib;

namespace Showcase;

public sealed partial class Stage
{
    /// <summary>Buys the ticket for a flight route of the hero's zone, as a press on the route's card does.</summary>
    [Step("fly")]
    public void Fly(int routeId) => Run(() => CardFlightBtn.SendPacketTakeOff(ServerTables.All.loaderFlightData.GetFlightData(Player.Zone.Id, routeId)!));

    /// <summary>Waits until the hero is in the given state on the client, such as Ride, Flight, Battle or Alive.</summary>
    [Step("wait state")]
    public static IEnumerable WaitState(eCharacterState state)
    {
        while (!IsPlaying || ZonePlayer.OwnCharacter!.GetCharacterAi().GetCharacterState() != state)
            yield return null;
    }

    /// <summary>Closes the hero's connection on the server.</summary>
    [Step("cut connection")]
    public void CutConnection() => Run(Player.Close);

    /// <summary>Signs in to the player's account from another connection.</summary>
    [Step("sign in elsewhere")]
    public void SignInElsewhere() => Run(() =>
    {
        var login = new CS_LoginGameServer { loginId = GameManager.UserLoginID, sessionKey = NetworkManager.Instance.sessionInfo.key };
        Server.Port.Connect(static _ => { }, static () => { }).Receive(login.Build()!.array);
    });
}
