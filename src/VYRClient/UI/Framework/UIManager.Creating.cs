using System.Numerics;
using Engine;

namespace VYRClient;

public partial class UIManager
{
    const int SweepEach = 256;

    /// <summary>Counter for the ids of further windows of the same template.</summary>
    int uiIDCount;

    /// <summary>The window that was created last. While it is created, its UI elements register with it.</summary>
    public UIBase? SelectedUI { get; private set; }

    /// <summary>Registers callbacks in code of lower layers, which can't use the windows directly.</summary>
    static UIManager()
    {
        UITemplateElement.GiveKey = UIEventObject.Give;
        ConnectionBoxes.Listen();
        QWAccountDesktop.Pages = new AccountPages();
    }

    public static string GetUICacheName(string name) => mUIPrefabPath + name;

    /// <summary>Creates a hidden window.</summary>
    /// <returns>its id; 0 if there is no such template or class</returns>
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

    /// <summary>Creates a hidden window, and returns its id; 0 if that is not possible.</summary>
    /// <param name="ui">the window; null if it was not created, or is not of type <typeparamref name="T"/></param>
    public int CreateUI<T>(string path, out T? ui) where T : UIBase
    {
        var created = CreateUI(path, parent: null, typeof(T).Name, init: true);
        ui = created as T;
        if (created == null)
            return 0;
        created.Hide();
        return created.ID;
    }

    /// <summary>Creates and registers a window. Unlike the other overloads, does not hide it.</summary>
    /// <param name="parent">is not used</param>
    /// <param name="className">window class; null for the class with the template's name</param>
    /// <param name="init">whether to reset position and rotation</param>
    public UIBase? CreateUI(string uiName, Transform? parent, string? className, bool init)
    {
        var template = FindTemplate(uiName);
        if (template == null)
            return null;
        var name = uiName[(uiName.LastIndexOf('/') + 1)..];
        var uiClass = TemplateClass.Find(string.IsNullOrEmpty(className) ? name : className);
        if (uiClass is null || !uiClass.Type.IsSubclassOf(typeof(UIBase)))
            return null;
        var instance = template.Instantiate(RootUI!.Object);
        instance.Name = name;
        if (init)
        {
            instance.Transform.LocalPosition = Vector3.Zero;
            instance.Transform.Rotation = Quaternion.Identity;
        }
        var ui = instance.GetComponent<UIBase>();
        // Adds the window's component, unless the template already contains a component with the template's name.
        if (ui == null || ui.GetType().Name != name)
            ui = (UIBase)instance.AddComponent((UIBase)uiClass.Create());
        // Changes the font, except for Korean, whose font the templates already use.
        if (Localization.Language != "한국어")
            ChangeFont(instance);
        // Sets SelectedUI before Init, because Init registers the child elements with it.
        SelectedUI = ui;
        var id = Register(ui, uiName);
        ui.Init(id, uiName);
        return ui;
    }

    /// <summary>Registers a window, and returns its id, normally the hash of <paramref name="uiName"/>.</summary>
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

    /// <summary>Instantiates a template as a child of an object, without registering it as a window.</summary>
    /// <param name="parent">null to create the object at the root of the UI's scene</param>
    public SceneObject? CreateUIObject(string path, Transform? parent)
    {
        var template = FindTemplate(path);
        if (template == null)
            return null;
        // Creates the object under RootUI, which puts it in the UI's scene even if parent is null.
        var instance = template.Instantiate(RootUI!.Object);
        instance.Transform.SetParent(parent, keepWorld: false);
        instance.Transform.SetLocal(Vector3.Zero, Quaternion.Identity, Vector3.One);
        if (parent != null)
            UIBase.CalculateDepth(parent.Object, instance);
        return instance;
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
        // Detaches the window. Otherwise, a grid would count a deleted card until the frame ends.
        if (ui.vyrUIType != UIType.World)
            ui.Transform.SetParent(null);
        Destroy(ui.Object);
        return true;
    }

    /// <summary>Deletes all windows and the HUD before a scene is unloaded. New windows need InitUI first.</summary>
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

    /// <summary>Registers a child with the window that is being created.</summary>
    public int OnUIRegisteEvent(string key, UIEventObject uiEvent) => SelectedUI == null ? 0 : SelectedUI.OnUIEventRegiste(key, uiEvent);

    /// <summary>Replaces the body font of all labels with <see cref="GameManager.CurFont"/>. Labels with other fonts keep them.</summary>
    public static void ChangeFont(SceneObject target)
    {
        var font = GameManager.CurFont;
        if (font == null || font == UISkin.Font("body"))
            return;
        foreach (var label in target.AllInChildren<Label>(inactiveToo: true).Where(static label => label.Font == UISkin.Font("body")))
            label.Font = font;
    }

    /// <summary>Returns a class that templates can create, by its name; null if unknown.</summary>
    /// <param name="useFullName">whether <paramref name="typeName"/> includes the namespace</param>
    [PublicAPI]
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

    /// <summary>Loads a template. Prefers its "_tablet" variant on screens with a tablet's proportions.</summary>
    Template? FindTemplate(string path)
    {
        // Sets up a new UI root if the old one was destroyed with its scene.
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
        // Shows an error, unless the message box's own template is missing.
        if (path != UIName.POPUP_MESSAGE_BOX)
            // "There is no UI template."
            ShowUIError(path + "UI 프리팹이 없습니다.");
        return null;
    }

    /// <summary>Removes destroyed windows from <see cref="mUIList"/>, such as the cards of a deleted popup.</summary>
    static void ForgetDestroyed()
    {
        foreach (var (id, ui) in mUIList)
        {
            if (ui == null)
                mUIList.Remove(id);
        }
    }

    /// <summary>Returns the next free id. Skips 0 and <see cref="NullUID"/>, which both mean "no window".</summary>
    int NextExtraKey()
    {
        if (uiIDCount % SweepEach == 0)
            ForgetDestroyed();
        while (true)
        {
            uiIDCount++;
            // Hashes the counter, because all window ids are hashes, normally of the template's path.
            var id = uiIDCount.ToString(System.Globalization.CultureInfo.InvariantCulture).GetCrcHashCode();
            if (id is not (0 or NullUID) && GetUI(id) == null)
                return id;
        }
    }
}
