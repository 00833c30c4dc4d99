using System.Collections;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The end of the login: the game server has let the account in.</summary>
public partial class LoginPacketHandler
{
    [Packet(1008, typeof(SC_LoginGameServer))]
    public void Process_SC_LOGINGAMESERVER(IPacket packet) => StartRoutine(CoProcess_SC_LOGINGAMESERVER((SC_LoginGameServer)packet));

    IEnumerator CoProcess_SC_LOGINGAMESERVER(SC_LoginGameServer recv)
    {
        if (recv.result != eCommonResult.Success)
        {
            _toGameServerBridge.OnConnectionPacketResultGameLoginFinish(false);
            PacketMsgHandler.ShowMsg("SC_GAME_SERVER_LOGIN", recv.result, null, true);
            yield break;
        }
        if (GameConfig.Account is { } settings)
            settings.serverSave = settings.GetConfigDataByDictionary<AccountConfigData.Server>(ConfigData.FromMessage(recv.accountConfigDic));
        var game = GameManager.Instance;
        game.SetServerLocalTime(LocalTime(recv.serverUtcNow, recv.localTimeSpan));
        _toGameServerBridge.OnConnectionPacketResultGameLoginFinish(true);

        while (!GameManager.LoadedSubGameData)
        {
            if (game.HasLostSubGameData)
            {
                NetworkManager.NetworkErrorRestartPopup_Connection();
                yield break;
            }
            yield return null;
        }
        UseConstantsOf(NetworkManager.Instance.serverCustomConfig);
        game.localTimeSpan = recv.localTimeSpan;
        LoginManager.SetConnectionLabel(Localization.Get("UITitle_MsgLobbyLoading"));
        var account = AccountInfo.Instance;
        account.Initialize();
        account.InitializeContents();
        yield return null;

        account.userInfo = recv.userInfo;
        account.charGuId = recv.userInfo?.lastCharGuId ?? 0;
        foreach (var character in recv.userCharacters)
            account.AddMyCharacter(character);
        yield return null;

        NetworkManager.Instance.IsLogined = true;
        if (account.MyCharacterCount > 0)
        {
            SceneLoader.Instance.LoadScene(eSceneType.Lobby, 0);
            yield break;
        }
        account.isFirstLogined = true;
        SceneLoader.Instance.LoadScene(eSceneType.LobbyCreate, 0);
    }

    /// <summary>Server groups may play by constants of their own.</summary>
    static void UseConstantsOf(eServerCustomConfig config)
    {
        if (DataManager.Instance.loaderConstatant is not { } constants)
            return;
        if (config == eServerCustomConfig.None)
            constants.OverrideDefaultConfig();
        else if (config == eServerCustomConfig.PVPCustom)
            constants.OverrideCustomizedConfig();
    }

    static DateTime LocalTime(long utcTicks, TimeSpan span) =>
        new(Math.Clamp(utcTicks + span.Ticks, DateTime.MinValue.Ticks, DateTime.MaxValue.Ticks), DateTimeKind.Local);
}
