using System.Collections;
using Engine;
using VYRShareLib;

namespace VYRClient;

// Handles the game server's reply, the last step of the login.
public partial class LoginPacketHandler
{
    [Packet(1008, typeof(SC_LoginGameServer))]
    public void Process_SC_LOGINGAMESERVER(IPacket packet) => StartCoroutine(CoProcess_SC_LOGINGAMESERVER((SC_LoginGameServer)packet));

    IEnumerator CoProcess_SC_LOGINGAMESERVER(SC_LoginGameServer recv)
    {
        if (recv.result != eCommonResult.Success)
        {
            _toGameServerBridge.OnConnectionPacketResultGameLoginFinish(result: false);
            PacketMsgHandler.ShowMsg("SC_GAME_SERVER_LOGIN", recv.result, callback: null, appendEnum: true);
            yield break;
        }
        TakeServerState(recv);
        var game = GameManager.Instance;
        _toGameServerBridge.OnConnectionPacketResultGameLoginFinish(result: true);

        while (!GameManager.LoadedSubGameData)
        {
            if (game.HasLostSubGameData)
            {
                NetworkManager.NetworkErrorRestartPopup_Connection();
                yield break;
            }
            yield return null;
        }
        LoginManager.SetConnectionLabel(Localization.Get("UITitle_MsgLobbyLoading"));
        // Waits one frame, so that the label is drawn.
        yield return null;

        TakeAccount(recv);
        yield return null;

        var account = AccountInfo.Instance;
        if (account.MyCharacterCount > 0)
        {
            SceneLoader.Instance.LoadScene(eSceneType.Lobby, zoneId: 0);
            yield break;
        }
        account.isFirstLogined = true;
        SceneLoader.Instance.LoadScene(eSceneType.LobbyCreate, zoneId: 0);
    }

    /// <summary>Applies the server's clock, and the account settings that are stored on the server.</summary>
    public static void TakeServerState(SC_LoginGameServer recv)
    {
        if (GameConfig.Account is { } settings)
            settings.serverSave = settings.GetConfigDataByDictionary<AccountConfigData.Server>(ConfigData.FromMessage(recv.accountConfigDic));
        GameManager.Instance.SetServerLocalTime(LocalTime(recv.serverUtcNow, recv.localTimeSpan));
        GameManager.Instance.localTimeSpan = recv.localTimeSpan;
    }

    /// <summary>Sets the account and its characters. The game tables must be loaded before this call.</summary>
    public static void TakeAccount(SC_LoginGameServer recv)
    {
        UseConstantsOf(NetworkManager.Instance.serverCustomConfig);
        var account = AccountInfo.Instance;
        account.Initialize();
        account.InitializeContents();
        account.userInfo = recv.userInfo;
        account.charGuId = recv.userInfo?.lastCharGuId ?? 0;
        foreach (var character in recv.userCharacters)
            account.AddMyCharacter(character);
        NetworkManager.Instance.IsLogined = true;
    }

    /// <summary>Sets the game's constants to their values for normal servers or for PvP servers.</summary>
    static void UseConstantsOf(eServerCustomConfig config)
    {
        if (DataManager.Instance.loaderConstatant is not { } constants)
            return;
        // Sets the values for normal servers, for which config is None.
        if (config == eServerCustomConfig.None)
            constants.OverrideDefaultConfig();
        else if (config == eServerCustomConfig.PVPCustom)
            constants.OverrideCustomizedConfig();
    }

    static DateTime LocalTime(long utcTicks, TimeSpan span) =>
        new(Math.Clamp(utcTicks + span.Ticks, DateTime.MinValue.Ticks, DateTime.MaxValue.Ticks), DateTimeKind.Local);
}
