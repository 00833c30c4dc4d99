using System.Collections;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Runs the scene in which the player selects a character.</summary>
public partial class LobbyManager : Component, IEachFrame
{
    const int LobbyMusic = 70196;
    const float TabletScale = 0.85f;

    /// <summary>Keys of the scene's objects. The <see cref="LobbyDirectorComponent"/> on an object holds its key.</summary>
    public enum eObjectKey
    {
        none = 0,
        Function = 1,
        Effect_Character = 2,
        CreateDetailCamera = 9,
        CreateSelectCamera = 10,
        MyCharacterSelectCamera = 11,
        MyCharacterRoot = 5000,
        MyCharacterContainerRoot = 5001,
        MyCharacterSlot00 = 5002,
        MyCharacterSlot01 = 5003,
        MyCharacterSlot02 = 5004,
        MyCharacterSlot03 = 5005,
        FadeOutPlane = 10001,
    }

    public sealed class ObjectKeyComparer : IEqualityComparer<eObjectKey>
    {
        public bool Equals(eObjectKey x, eObjectKey y) => x == y;
        public int GetHashCode(eObjectKey key) => (int)key;
    }

    readonly Dictionary<eObjectKey, SceneObject> dicObjectTransform = new(new ObjectKeyComparer());
    LobbyPacketHandler _packetHandler = null!;
    WindowLobby _windowLobby = null!;
    PopupChangeName? _popupChangeName;
    bool _platformBannerCalled;

    /// <summary>Root of all objects that have an <see cref="eObjectKey"/>.</summary>
    public SceneObject? MenuSelectMyCharacters;

    public Color AmbientColor = new(0.5f, 0.5f, 0.5f);
    public Color fogColor = new(120 / 255f, 165 / 255f, 227 / 255f);
    public float fogStart;
    public float fogEnd = 220;

    /// <summary>Zone in which a developer wants to start, 0 for the character's own.</summary>
    public int _forDebugForceZoneEnter;

    /// <summary>Runs once, when the lobby scene opens the next time.</summary>
    public static Action? onLobbyScene;

    protected override void OnWake()
    {
        _packetHandler = GetInChildren<LobbyPacketHandler>(inactiveToo: true)!;
        _packetHandler.SetLobbyManager(this);
        ListenForLostConnection();
        EventManager.LoadScene(zoneID: 0, eSceneType.Lobby); // notifies the triggers, but loads nothing
    }

    /// <summary>Makes the lobby usable again after the selected character could not enter its zone.</summary>
    public void OnZoneRefused()
    {
        ListenForLostConnection();
        _packetHandler.AllowStart();
        // Requests the characters' equipment if it has not arrived yet.
        if (!_packetHandler.HasDisplayInfo)
            StartCoroutine(SendLobbydisplay());
    }

    static void ListenForLostConnection()
    {
        NetworkManager.Instance.onClosed = NetworkManager.Instance.OnLobbyClosed;
        NetworkManager.Instance.onNetworkError = NetworkManager.Instance.OnLobbyError;
    }

    protected override void OnEnabled()
    {
        EnviromentSetting();
        PlayBGM();
        StartCoroutine(SendLobbydisplay());
    }

    protected override void OnStart()
    {
        Init();
        idelAniTimeIndex = ThreadSafeRandom.Instance.Next(10); // a random first entry of idleAniTime
        var action = onLobbyScene;
        onLobbyScene = null;
        action?.Invoke();
    }

    public void EachFrame() => NetworkManager.Instance.SendLobbyPing();

    public void Init()
    {
        InitDirectorComponent();
        InitUI();
    }

    void InitDirectorComponent()
    {
        dicObjectTransform.Clear();
        foreach (var marker in MenuSelectMyCharacters!.AllInChildren<LobbyDirectorComponent>(inactiveToo: true))
        {
            if (marker.type != eObjectKey.Effect_Character)
                dicObjectTransform.TryAdd(marker.type, marker.Object);
        }
    }

    void InitUI()
    {
        UIManager.Instance.InitUI(Object.Scene);
        _windowLobby = UIManager.Open<WindowLobby>()!;
        _windowLobby.SetLobbyManager(this);
        // Hides the page buttons until the characters' equipment arrives.
        _windowLobby.NotifyPageChanged(current_page_no: 0, total_page_no: 1);
        // Makes the characters smaller on narrow screens.
        NarrowStands.Fit(dicObjectTransform[eObjectKey.MyCharacterRoot], TabletScale);
    }

    void EnviromentSetting()
    {
        RenderSettings.AmbientSky = AmbientColor;
        RenderSettings.FogColor = fogColor;
        RenderSettings.FogStart = fogStart;
        // Sets the density at which 5 % (e^-3) of an object's colour remains at fogEnd.
        RenderSettings.FogDensity = 3 / Math.Max(1, fogEnd - fogStart);
    }

    static void PlayBGM() => BGMManager.Instance.ReserveTrack([LobbyMusic], BGMPriority.Field, playNextBGM: true, BGMPlayOrder.RandomStart);

    IEnumerator SendLobbydisplay()
    {
        // Waits until OnStart has opened the window.
        yield return null;
        if (NetworkManager.Instance.IsConnected)
        {
            _packetHandler.SendLobbyDisplayInfo();
            _windowLobby.ShowBackButton(true);
            yield break;
        }
        yield return TellOfLostConnection();
    }

    /// <summary>Shows a message if there is no connection to the server. Confirming it restarts the game.</summary>
    internal static IEnumerator TellOfLostConnection()
    {
        yield return Waiters.Seconds(1);
        // Shows no message if the client is connected, or if a popup already requires an answer.
        if (NetworkManager.Instance.IsConnected || UIManager.Shown<PopUpMessageBox>() is { IsInsisting: true })
            yield break;
        var serverError = NetworkManager.Instance.lastError;
        ConfirmDialog.RequireAnswer(PopUpMessageBox.Show(Localization.Get("UIConfirm"), serverError.Length > 0 ? serverError : NetworkManager.RestartAppPopupMsg,
            PopUpMessageBox.ePopupType.Ok, static (_, _) => SystemManager.RestartApp()));
    }

    public void SendStartGame()
    {
        _forDebugForceZoneEnter = 0;
        if (_selectedCharacterInfo is { } character)
            _packetHandler.SendCharacterSelect(character.id);
    }

    /// <summary>Starts the game in the given zone, for developers.</summary>
    [PublicAPI]
    public void SendStartGame_CheatForceZoneEnter(int zoneId)
    {
        _forDebugForceZoneEnter = zoneId;
        if (_selectedCharacterInfo is { } character)
            _packetHandler.SendCharacterSelect(character.id);
    }

    [PublicAPI] public void SendDeleteCharacter() => SendDeleteCharacter(_selectedCharacterInfo);
    [PublicAPI] public void SendRecoverCharacter() => SendRecoverCharacter(_selectedCharacterInfo);

    /// <summary>Requests the deletion of a character, which need not be the selected one.</summary>
    public void SendDeleteCharacter(UserCharacter? character)
    {
        if (character is not null)
            _packetHandler.SendDeleteCharacter(character.id, character.name ?? "");
    }

    public void SendRecoverCharacter(UserCharacter? character)
    {
        if (character is not null)
            _packetHandler.SendRecoverCharacter(character.id, character.name ?? "");
    }

    public void OpenChangeNamePopup()
    {
        CloseChangeNamePopup();
        _popupChangeName = UIManager.Open<PopupChangeName>();
        if (_popupChangeName != null)
            _popupChangeName.SetLobbyManager(this);
    }

    public void CloseChangeNamePopup()
    {
        if (_popupChangeName != null)
            UIManager.Hide<PopupChangeName>();
        _popupChangeName = null;
    }

    public void SendChangeName(string name)
    {
        if (_selectedCharacterInfo is { } character)
            _packetHandler.SendChangeCharacterName(character.id, name);
    }

    /// <summary>Handles the reply to a rename request. After a success, the game restarts.</summary>
    public void OnRecievedChangeNameResult(SC_ChangeNameService recv)
    {
        if (recv.result != eCommonResult.Success)
        {
            if (_popupChangeName != null)
                _popupChangeName.OnRecieveResultOfVeryfingCharacterName(recv);
            return;
        }
        // Ignores a lost connection from now on, because the game restarts anyway.
        NetworkManager.Instance.onClosed = null;
        NetworkManager.Instance.onNetworkError = null;
        // Shows the new name in the lobby behind the message box.
        MakeCharacters();
        ChangePage(CurrentPage);
        CloseChangeNamePopup();
        ConfirmDialog.RequireAnswer(PopUpMessageBox.Show(Localization.Get("UIMsg_Notice"), Localization.Get("Uiservercombinenamechange"),
            PopUpMessageBox.ePopupType.Ok, static (_, _) => SystemManager.RestartApp()));
    }

    void ShowPlatformBanner()
    {
        if (_platformBannerCalled)
            return;
        _platformBannerCalled = true;
        var platform = PlatformManager.Instance;
        platform.CallPlacement(platform.IsGuestAccount() ? ThirdPartySymbols._PLACE_GuestLogin : ThirdPartySymbols._PLACE_ChannelLogin);
    }
}
