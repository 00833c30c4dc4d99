using System.Collections;
using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>UI of the character creation. <see cref="LobbyManagerCreate"/> handles the choices.</summary>
public partial class WindowLobbyCreate : Component
{
    readonly Dictionary<string, LobbyDirectorComponent> dicEventObjects = [];
    LobbyManagerCreate? _lobbyCreateManager;

    Coroutine? coButtonActionProtector;

    public UISpinWithMouse? spin;

    /// <summary>Whether all buttons are disabled because an introduction or a skill is playing.</summary>
    public bool forbidButton;
    /// <summary>Whether the buttons react. False while the loading screen asks whether to retry a download.</summary>
    public bool buttonEnable = true;

    public void SetLobbyCreateManager(LobbyManagerCreate manager) => _lobbyCreateManager = manager;

    protected override void OnWake()
    {
        foreach (var marker in Object.AllInChildren<LobbyDirectorComponent>(inactiveToo: true))
        {
            if (marker.typeCreate != LobbyManagerCreate.eObjectKey.UIEventObjectKey)
                continue;
            dicEventObjects.TryAdd(marker.triggerName, marker);
            // Listens to every control, because several can share a triggerName, such as "btn_skill_0".
            Listen(marker);
        }
    }

    protected override void OnEnabled() => Show("btn_create", !LobbyManagerCreate.IsLoadingPage);

    protected override void OnStart()
    {
        spin = GetUIEventObject<UISpinWithMouse>("obj_spin");
        // Hides the rotation control until there is a model to rotate.
        if (spin != null)
            spin.Object.SetActive(false);
        if (GetUIEventObject<Localize>("lbl_top_descript") is { } caption)
            caption.Key = LobbyManagerCreate.IsLoadingPage ? "Loading_character_preview_info" : "Ui_Character_Creation_Selection";
        // Uses the font of the current language.
        ChangeFont(Object);
        ShowMenuCreateChracterSelect(bShow: true);
    }

    /// <summary>Sets the font of the current language.</summary>
    public static void ChangeFont(SceneObject obj) => UIManager.ChangeFont(obj);

    public T? GetUIEventObject<T>(string key) where T : Component => dicEventObjects.TryGetValue(key, out var marker) ? marker.GetComponent<T>() : null;

    /// <param name="on">true for a clicked button or a toggle that was switched on, false for a toggle that was switched off</param>
    public void OnEventClick(string key, bool on)
    {
        if (buttonEnable && on)
            OnUIEvent(key);
    }

    public void OnUIEvent(string key)
    {
        if (forbidButton || _lobbyCreateManager == null)
            return;
        switch (key)
        {
            case "btn_detail_intro_next": _lobbyCreateManager.LobbyDirectorGoDetail(); break;
            case "popup_create_input_close": Show("popup_create_input_box", false); break;
            case "btn_create": ShowCreateBtn(); break;
            case "btn_create_input_ok": CreateCharacter(); break;
            case "btn_back": _lobbyCreateManager.Back(); break;
            case "btn_race1": _lobbyCreateManager.SelectionChange(eLobbyCharacterId.Rivaduve); break;
            case "btn_race2": _lobbyCreateManager.SelectionChange(eLobbyCharacterId.Zeruv); break;
            case "btn_race3": _lobbyCreateManager.SelectionChange(eLobbyCharacterId.Human); break;
            case "btn_race4": _lobbyCreateManager.SelectionChange(eLobbyCharacterId.Enn); break;
            case "btn_skill_0": SetCharacterSkillPreView(1); break;
            case "btn_skill_1": SetCharacterSkillPreView(2); break;
            case "btn_skill_2": SetCharacterSkillPreView(3); break;
            case "btn_skill_3": SetCharacterSkillPreView(4); break;
            case "btn_hair1": SetHairModel(1); break;
            case "btn_hair2": SetHairModel(2); break;
            case "btn_hair3": SetHairModel(3); break;
            case "btn_hair_color1": SetHairColor(1); break;
            case "btn_hair_color2": SetHairColor(2); break;
            case "btn_hair_color3": SetHairColor(3); break;
            case "btn_hair_color4": SetHairColor(4); break;
            case "btn_hair_color5": SetHairColor(5); break;
            case "btn_armor0": SetArmor(0); break;
            case "btn_armor1": SetArmor(1); break;
            case "btn_armor2": SetArmor(2); break;
        }
    }

    public void SetHairModel(int index) => _lobbyCreateManager!.CreateCharacterChangeHair(index);
    public void SetHairColor(int index) => _lobbyCreateManager!.CreateCharacterChangeHairColor(index);
    public void SetArmor(int index) => _lobbyCreateManager!.CreateCharacterChangeArmor(index);

    /// <param name="skill">number of the skill, starting at 1</param>
    public void SetCharacterSkillPreView(int skill)
    {
        if (_lobbyCreateManager != null)
            ForbidButtonInTime(_lobbyCreateManager.ActivateSkillPreview(skill), withMenu: true);
    }

    public void ShowCreateBtn()
    {
        Show("popup_create_input_box", true);
        if (GetUIEventObject<InputField>("lbl_name_Input_bg") is { } input)
        {
            input.Value = "";
            input.Prompt = Localization.Get("UICharCreateInputName") ?? "";
        }
        SetText("popup_create_input_error", "UICharCreateInfo");
    }

    public void CreateCharacter()
    {
        Show("popup_create_input_box", false);
        var input = GetUIEventObject<InputField>("lbl_name_Input_bg");
        var name = input == null ? "" : input.Value.Replace("\n", "");
        var problem = _lobbyCreateManager!.BtnCreateChracterOk(name);
        if (problem.Length > 0)
            PopUpMessageBox.Show(Localization.Get("UICharacterGenErrorPopTitle"), problem, PopUpMessageBox.ePopupType.Ok);
    }

    /// <summary>Closes the name popup, or goes back to the previous screen.</summary>
    public void OnStackBackBtn()
    {
        if (IsShown("popup_create_input_box"))
            Show("popup_create_input_box", false);
        else if (_lobbyCreateManager != null)
            _lobbyCreateManager.Back();
    }

    /// <summary>Disables the buttons for some seconds.</summary>
    /// <param name="withMenu">true to also hide the menu for that time, false to keep it visible</param>
    public void ForbidButtonInTime(float time, bool withMenu)
    {
        DisableUI(withMenu);
        coButtonActionProtector = StartCoroutine(AllowLater(time, withMenu));
    }

    public void DisableUI(bool withMenu) => Block(isBlocked: true, withMenu);
    public void EnableUI(bool withMenu) => Block(isBlocked: false, withMenu);

    void Block(bool isBlocked, bool withMenu)
    {
        coButtonActionProtector?.Stop();
        coButtonActionProtector = null;
        if (spin != null)
        {
            spin.ResetAngle();
            spin.dragEnabled = !isBlocked;
        }
        forbidButton = isBlocked;
        if (withMenu)
            Show("menu_createcharacter", !isBlocked);
    }

    IEnumerator AllowLater(float time, bool withMenu)
    {
        yield return Waiters.Seconds(time);
        coButtonActionProtector = null;
        EnableUI(withMenu);
    }

    void Listen(LobbyDirectorComponent marker)
    {
        var key = marker.triggerName;
        if (marker.GetComponent<Toggle>() is { } toggle)
            toggle.Changed.Add(() => OnEventClick(key, toggle.Value));
        else if (marker.GetComponent<Button>() is { } button)
            button.Clicked.Add(() => OnEventClick(key, on: true));
    }

    bool IsShown(string key) => dicEventObjects.TryGetValue(key, out var marker) && marker.Object.Active;

    void Show(string key, bool isShown)
    {
        if (dicEventObjects.TryGetValue(key, out var marker))
            marker.Object.SetActive(isShown);
    }

    void SetText(string key, string textKey)
    {
        if (GetUIEventObject<Label>(key) is { } label)
            label.Text = Localization.Get(textKey) ?? "";
    }

    /// <summary>Sets the model that the player can rotate, and the camera that zooms in on it.</summary>
    /// <returns>true if the player could already rotate this model</returns>
    public bool SetUISpinWithMouseTarget(Transform? target, Vector3 pos, Transform targetCamera, Transform? targetHead, Transform? targetFoot)
    {
        if (spin == null)
            return false;
        spin.Object.SetActive(target != null);
        if (target == null)
            return false;
        var isSame = spin.target == target;
        spin.target = target;
        spin.defaultPos = pos;
        spin.nearPos = pos; // shows the whole model; only headPos and footPos are closer
        spin.targetCamera = targetCamera;
        spin.headPos = Towards(targetHead);
        spin.footPos = Towards(targetFoot);
        spin.zoom = true;
        spin.ResetAngle();
        return isSame;

        // Returns the point moved 40 % towards the camera's default position.
        Vector3 Towards(Transform? point) => point == null ? pos : Vector3.Lerp(point.Position, pos, 0.4f);
    }
}
