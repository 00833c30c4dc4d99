using System.Collections;
using Engine;
using VYRShareLib;

namespace VYRClient;

// The waiting queue of a full server group.
public partial class LoginToGameServerBridge
{
    const float PollSeconds = 3;

    Coroutine? _waitingPacketCo;

    public void RefreshUIWaittingRemainCount(int count)
    {
        if (_loginUI != null)
            _loginUI.RefreshWaittingRemainCount(count);
    }

    [PublicAPI] public void OnPacketResultWaittingInfo(int count) => RefreshUIWaittingRemainCount(count);

    public void SendPacketWaittingCancel()
    {
        Network.SendPacket(new CS_WaittingCancel());
        StopQueue();
    }

    /// <summary>Ends the wait for the server group. Unless the player has cancelled, connects to the game server.</summary>
    public void StopWaitting(bool stopByUser)
    {
        StopQueue();
        if (!stopByUser)
        {
            // Makes the client connect to the game server when the login server disconnects.
            _isAdmitted = true;
            LeaveServer();
            return;
        }
        EndStep();
        Network.onClosed = null;
        Network.onNetworkError = null;
        SetLabel("UITitle_MsgCancelRegisterQueue");
        Toast.Say("UITitle_MsgCancelRegisterQueue");
        StartCoroutine(CoCloseConnectionLabel());
    }

    void WaitingStart()
    {
        if (_loginUI != null)
            _loginUI.ShowWaittingRemainPopup();
        RefreshUIWaittingRemainCount(0);
        _waitingPacketCo?.Stop();
        _waitingPacketCo = StartCoroutine(SendPacketWattingCo());
    }

    IEnumerator SendPacketWattingCo()
    {
        while (true)
        {
            SendPacketWaittingInfo();
            yield return Waiters.Seconds(PollSeconds);
        }
    }

    /// <summary>Requests the position in the queue.</summary>
    void SendPacketWaittingInfo() => Network.SendPacket(new CS_WaittingInfo
    {
        developIPKey = _customConnection.gameserverIPKey, developPortKey = _customConnection.gameServerPort,
    });

    /// <summary>Stops polling the position in the queue, and hides the popup.</summary>
    void StopQueue()
    {
        _waitingPacketCo?.Stop();
        _waitingPacketCo = null;
        if (_loginUI != null)
            _loginUI.HideWaittingRemainPopup();
    }
}
