using System.Numerics;
using Engine;

namespace VYRClient;

public partial class UIManager
{
    const int SweepEach = 256;

    /// <summary>How many windows were made besides the first of their template.</summary>
    int uiIDCount;

    /// <summary>The window that was made last: children register into it.</summary>
    public UIBase? SelectedUI { get; private set; }

    /// <summary>Lower layers announce; from the first use on the UI hears them.</summary>
    static UIManager()
    {
        UITemplateElement.GiveKey = UIEventObject.Give;
        ConnectionBoxes.Listen();
        QWAccountDesktop.Pages = new AccountPages();
    }

    public static string GetUICacheName(string name) => mUIPrefabPath + name;

    /// <summary>Makes a hidden window.</summary>
    /// <returns>its key, or 0 when there is no such template or class</returns>
    public int CreateUI(string path) => CreateUI(path, init: true);

    public int CreateUI(string path, bool init)
    {
        var ui = CreateUI(path, parent: null, className: null, init);
        if (ui == null)
            return 0;
        ui.Hide();
        return ui.ID;
    }

    public T? CreateUI<T>(string path) where T : UIBase
    {
        CreateUI<T>(path, out var ui);
        return ui;
    }

    public int CreateUI<T>(string path, out T? ui) where T : UIBase
    {
        var made = CreateUI(path, parent: null, typeof(T).Name, init: true);
        ui = made as T;
        if (made == null)
            return 0;
        made.Hide();
        return made.ID;
    }

    /// <summary>
    /// The one way in which windows come to be: the template's instance gets the class of its name, a key of its own and
    /// its first initialisation. It is not hidden.
    /// </summary>
    public UIBase? CreateUI(string uiName, Transform? parent, string? className, bool init)
    {
        var template = FindTemplate(uiName);
        if (template == null)
            return null;
        var name = uiName[(uiName.LastIndexOf('/') + 1)..];
        var uiClass = TemplateClass.Find(string.IsNullOrEmpty(className) ? name : className);
        if (uiClass is null || !uiClass.Type.IsSubclassOf(typeof(UIBase)))
            return null;
        var made = template.Instantiate(RootUI!.Object);
        made.Name = name;
        if (init)
        {
            made.Transform.LocalPosition = Vector3.Zero;
            made.Transform.Rotation = Quaternion.Identity;
        }
        var ui = made.GetComponent<UIBase>();
        if (ui == null || ui.GetType().Name != name)
            ui = (UIBase)made.AddComponent((UIBase)uiClass.Create());
        if (Localization.Language != "한국어")
            ChangeFont(made);
        SelectedUI = ui;
        var id = Register(ui, uiName);
        ui.Init(id, uiName);
        return ui;
    }

    /// <returns>the key under which the window is known from now on</returns>
    int Register(UIBase ui, string uiName)
    {
        var id = uiName.GetCrcHashCode();
        var first = GetUI(id);
        ui.IsOnlyOne = first == null;
        if (first != null)
        {
            first.IsOnlyOne = false;
            id = NextExtraKey();
        }
        mUIList[id] = ui;
        return id;
    }

    /// <summary>A plain instance of a template below an object, unknown to the manager.</summary>
    public SceneObject? CreateUIObject(string path, Transform? parent)
    {
        var template = FindTemplate(path);
        if (template == null)
            return null;
        var made = template.Instantiate(RootUI!.Object);
        made.Transform.SetParent(parent, false);
        made.Transform.SetLocal(Vector3.Zero, Quaternion.Identity, Vector3.One);
        if (parent != null)
            UIBase.CalculateDepth(parent.Object, made);
        return made;
    }

    public bool DeleteUI(string path)
    {
        var ui = GetUI(path);
        return ui != null && DeleteUI(ui.ID);
    }

    public bool DeleteUI(int id)
    {
        var ui = GetUI(id);
        if (ui == null)
            return false;
        RemoveStack(id);
        ui.Hide();
        ui._Delete();
        mUIList.Remove(id);
        if (ui.vyrUIType != UIType.World)
            ui.Transform.SetParent(null);
        Destroy(ui.Object);
        return true;
    }

    /// <summary>Before a scene goes: nothing of its UI stays.</summary>
    public void DeleteUIAll()
    {
        foreach (var id in mUIList.Keys.ToArray())
            DeleteUI(id);
        AllDeleted?.Invoke();
        ClearStack();
        Array.Clear(UIPanels);
        UI2DCamera = null;
        mUIList.Clear();
        initialized = false;
    }

    /// <summary>A child makes itself known to the window in the making.</summary>
    public int OnUIRegisteEvent(string key, UIEventObject uiEvent) => SelectedUI == null ? 0 : SelectedUI.OnUIEventRegiste(key, uiEvent);

    /// <summary>The current language's own font, if it has one, in place of the body font. Titles keep theirs.</summary>
    public static void ChangeFont(SceneObject target)
    {
        var font = GameManager.CurFont;
        if (font == null || font == UISkin.Font("body"))
            return;
        foreach (var label in target.AllInChildren<Label>(true).Where(static label => label.Font == UISkin.Font("body")))
            label.Font = font;
    }

    /// <summary>The class that templates know by a name; with useFullName its name space counts too.</summary>
    public static Type? FindType(string typeName, bool useFullName, bool ignoreCase)
    {
        var comparison = ignoreCase ? StringComparison.OrdinalIgnoreCase : StringComparison.Ordinal;
        foreach (var known in TemplateClass.All)
        {
            if (string.Equals(useFullName ? known.Type.FullName : known.Name, typeName, comparison))
                return known.Type;
        }
        return null;
    }

    /// <summary>Screens of a tablet's shape have templates of their own where the usual ones do not fit.</summary>
    Template? FindTemplate(string path)
    {
        // The root goes with its scene; the next scene's may not have been told yet.
        if (initialized && RootUI == null)
            InitUI();
        if (!initialized || RootUI == null || string.IsNullOrEmpty(path))
            return null;
        var template = GameManager.IsTabletPCResolution ? UIResources.Load<Template>(GetUICacheName(path) + "_tablet") : null;
        if (template == null)
            template = UIResources.Load<Template>(GetUICacheName(path));
        if (template != null)
            return template;
        Log.Error($"There is no template {path}");
        if (path != UIName.POPUP_MESSAGE_BOX)
            ShowUIError(path + "UI 프리팹이 없습니다.");
        return null;
    }

    /// <summary>Cards that went with the object of their popup were never deleted by themselves.</summary>
    static void ForgetDestroyed()
    {
        foreach (var (id, ui) in mUIList)
        {
            if (ui == null)
                mUIList.Remove(id);
        }
    }

    /// <summary>Counts on past keys that are taken or mean no window.</summary>
    int NextExtraKey()
    {
        if (uiIDCount % SweepEach == 0)
            ForgetDestroyed();
        while (true)
        {
            uiIDCount++;
            var id = uiIDCount.ToString(System.Globalization.CultureInfo.InvariantCulture).GetCrcHashCode();
            if (id is not (0 or NullUID) && GetUI(id) == null)
                return id;
        }
    }
}
