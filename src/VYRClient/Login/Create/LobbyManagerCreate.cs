using System.Collections;
using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Runs the character creation, and its preview in the loading scene.</summary>
public partial class LobbyManagerCreate : Component, IEachFrame
{
    const string WindowPath = "loadingpreview/WindowLoadingSkill";
    const float TabletScale = 0.8f, PickingDistance = 99999, NearShadows = 10;

    readonly Dictionary<eObjectKey, SceneObject> dicObjectTransform = new(new ObjectKeyComparer());
    readonly Dictionary<eObjectKey, LobbyModel> dicCharacterModel = new(new ObjectKeyComparer());
    readonly Dictionary<eLobbyCharacterId, Vector3> detailCameraDefaultPosition = new(new CharacterIdComparer());
    LobbyPacketHandler? _packetHandler;
    WindowLobbyCreate? _windowLobbyCreate;
    /// <summary>Whether touches select a race. False while the loading screen asks whether to retry a download.</summary>
    bool buttonEnable = true;

    /// <summary>Parent of the objects that this class finds by their <see cref="eObjectKey"/>.</summary>
    public SceneObject? MenuCreateCharacters;
    public Camera? createSelectCamera;

    /// <summary>Seconds between the selection of a race and its introduction.</summary>
    public float goDetailDelay = 1;

    public CharacterCustomInfo _customInfo;
    public eStateCreate state { get; private set; }

    /// <summary>Whether this is the preview in the loading scene, which sends nothing to the server.</summary>
    public static bool IsLoadingPage { get; private set; }

    [PublicAPI] public WindowLobbyCreate? GetWindow() => _windowLobbyCreate;
    public bool UIInitialized() => _windowLobbyCreate != null;

    protected override void OnWake()
    {
        IsLoadingPage = Object.Scene.Name == SceneLoader.cstrLoadingSceneName;
        if (IsLoadingPage)
            return;
        _packetHandler = GetInChildren<LobbyPacketHandler>(inactiveToo: true)!;
        _packetHandler.SetLobbyManagerCreate(this);
        NetworkManager.Instance.onClosed = NetworkManager.Instance.OnLobbyClosed;
        NetworkManager.Instance.onNetworkError = NetworkManager.Instance.OnLobbyError;
        EventManager.LoadScene(zoneID: 0, eSceneType.Lobby); // notifies the triggers, but loads nothing
        if (!NetworkManager.Instance.IsConnected)
            StartCoroutine(LobbyManager.TellOfLostConnection());
    }

    protected override void OnEnabled()
    {
        GraphicsQuality.ShadowDistance = NearShadows;
        // Null until the settings are loaded.
        if (GameConfig.Account is null)
            return;
        var quality = GameConfig.Device.shaderQuality;
        if (quality is >= GameConfig.eGameQuality.VeryLow and <= GameConfig.eGameQuality.VeryHigh)
            // Below 200, models have no outlines.
            GraphicsQuality.ShaderDetail = quality < GameConfig.eGameQuality.Normal ? 100 : 300;
    }

    protected override void OnDisabled()
    {
        if (GameConfig.Account is null)
            return;
        GameManager.Instance.ApplyShaderQuality();
    }

    protected override void OnDestroyed()
    {
        if (_windowLobbyCreate != null)
            Destroy(_windowLobbyCreate.Object);
        _windowLobbyCreate = null;
    }

    protected override void OnStart() => Init();

    public void EachFrame()
    {
        if (!UIInitialized())
            return;
        if (!IsLoadingPage)
            NetworkManager.Instance.SendLobbyPing();
        if (!buttonEnable || FindReleasedTouch() is not { } place)
            return;
        var touchedKey = GetTouchCharacter(place);
        // Is None if the touch did not hit a race. SelectionChange then removes the highlight.
        var touchedRace = GetChracterIdByLobbyDirectorState(touchedKey, groupStart: eObjectKey.CreateSelectNone);
        SelectionChange(touchedRace);
    }

    void Init()
    {
        InitDirectorComponent();
        InitGameOjbect();
        InitCamera();
        InitFirstEnableObject();
        StartBlackPanal();
        InitUI();
        // Lets the advertising service show an advertisement in the character creation.
        if (!IsLoadingPage)
            PlatformManager.Instance.CallPlacement(ThirdPartySymbols._PLACE_CreateCharacter);
        ButtonEnable(true);
    }

    /// <summary>Enables or disables touches and buttons in the next frame.</summary>
    public void ButtonEnable(bool enable) => StartCoroutine(coButtonEnable(enable));

    IEnumerator coButtonEnable(bool enable)
    {
        yield return null;
        buttonEnable = enable;
        if (_windowLobbyCreate != null)
            _windowLobbyCreate.buttonEnable = enable;
    }

    public void InitDirectorComponent()
    {
        dicObjectTransform.Clear();
        foreach (var marker in MenuCreateCharacters!.AllInChildren<LobbyDirectorComponent>(inactiveToo: true))
        {
            if (marker.typeCreate == eObjectKey.none)
                Log.Error($"{marker.Object.Name}는 none임"); // "... is none"
            // Stores only keys above AnimationDisableTrigger, because many objects share the lower keys.
            else if (marker.typeCreate > eObjectKey.AnimationDisableTrigger)
                dicObjectTransform.TryAdd(marker.typeCreate, marker.Object);
        }
        dicCharacterModel.Clear();
        for (var race = eLobbyCharacterId.Rivaduve; race <= eLobbyCharacterId.Last; race++)
        {
            var key = KeyOf(race, groupStart: eObjectKey.CreateDetailNoneRoot);
            dicCharacterModel[key] = dicObjectTransform[key].GetInChildren<LobbyModel>(inactiveToo: true)!;
        }
    }

    /// <summary>Stores the detail cameras' default positions, and shrinks the characters on narrow screens.</summary>
    void InitGameOjbect()
    {
        detailCameraDefaultPosition.Clear();
        for (var race = eLobbyCharacterId.Rivaduve; race <= eLobbyCharacterId.Last; race++)
        {
            var key = KeyOf(race, groupStart: eObjectKey.DetailNoneScript);
            // Stores the position of the race's camera, which has the timeline player as a component.
            if (dicObjectTransform.TryGetValue(key, out var details) && details.GetInChildren<TimelinePlayer>(inactiveToo: true) is { } player)
                detailCameraDefaultPosition[race] = player.Transform.Position;
            else
                VYRLog.Debug(key.ToString());
        }
        NarrowStands.Fit(dicObjectTransform[eObjectKey.CreateSelectRoot], TabletScale);
    }

    void InitCamera()
    {
        if (!dicObjectTransform.TryGetValue(eObjectKey.CreateSelectCamera, out var holder) || holder.GetInChildren<Camera>(inactiveToo: true) is not { } camera)
            return;
        camera.Object.SetActive(true);
        camera.Enabled = true;
        createSelectCamera = camera;
    }

    void InitFirstEnableObject()
    {
        dicObjectTransform[eObjectKey.CreateDetailRoot].SetActive(false);
        dicObjectTransform[eObjectKey.CreateSelectRoot].SetActive(true);
        // Hides the scene until the intro film has ended.
        if (AccountInfo.Instance.isFirstLogined)
            dicObjectTransform[eObjectKey.CreateSelectCameraCover].SetActive(true);
    }

    void InitUI()
    {
        if (_windowLobbyCreate == null)
            MakeWindow();
        var playsIntroVideo = !IsLoadingPage && AccountInfo.Instance.isFirstLogined;
        if (!playsIntroVideo)
        {
            dicObjectTransform[eObjectKey.CreateSelectCameraCover].SetActive(false);
            ShowCreateChracterSelect(bShow: true);
            return;
        }
        ShowCreateChracterSelect(bShow: false);
        AccountInfo.Instance.isFirstLogined = false;
        dicObjectTransform[eObjectKey.CreateSelectCameraCover].SetActive(true);
        PlayVideo();
    }

    void MakeWindow()
    {
        var template = UIResources.Load<Template>(WindowPath);
        UIManager.Instance.InitUI(Object.Scene);
        var root = UIManager.Instance.RootUI;
        if (template == null || root == null)
        {
            Log.Error($"There is no {(root == null ? "UI" : WindowPath)}");
            return;
        }
        var made = template.Instantiate(root.Object);
        made.Transform.SetLocal(Vector3.Zero, Quaternion.Identity, Vector3.One);
        if (made.GetComponent<Widget>() is { } widget)
            widget.AnchorTo(root.Object);
        _windowLobbyCreate = made.GetOrAddComponent<WindowLobbyCreate>();
        _windowLobbyCreate.SetLobbyCreateManager(this);
    }

    /// <summary>Returns the position of a touch that ended in this frame outside of all widgets, or null.</summary>
    static Vector2? FindReleasedTouch()
    {
        foreach (var touch in Input.Touches)
        {
            if (touch.Phase == TouchPhase.Ended && !UIEvents.IsOverWidget(touch.Position))
                return touch.Position;
        }
        return null;
    }

    eObjectKey GetTouchCharacter(Vector2 place)
    {
        if (createSelectCamera == null)
            return eObjectKey.none;
        var ray = createSelectCamera.ScreenRay(place);
        if (!PhysicsQueries.Ray(ray.Origin, ray.Direction, PickingDistance, ~(1 << VYRExtensions.idxLayerUI), out var hit))
            return eObjectKey.none;
        var marker = hit.Collider.GetInParents<LobbyDirectorComponent>();
        return marker == null ? eObjectKey.none : marker.typeCreate;
    }

    /// <summary>Returns the race to which a key belongs, or None. The keys of the races follow <paramref name="groupStart"/>.</summary>
    static eLobbyCharacterId GetChracterIdByLobbyDirectorState(eObjectKey key, eObjectKey groupStart)
    {
        var race = (byte)(key - groupStart);
        return race is >= 1 and <= (byte)eLobbyCharacterId.Last ? (eLobbyCharacterId)race : eLobbyCharacterId.None;
    }

    /// <summary>Returns the key of a race's object. The keys of the races follow <paramref name="groupStart"/>.</summary>
    static eObjectKey KeyOf(eLobbyCharacterId race, eObjectKey groupStart) => groupStart + (int)race;
}
