namespace VYRClient;

// Access to windows by their class. The methods return null instead of a destroyed window.
public partial class UIManager
{
    /// <summary>Path and id of the UI template that has the same name as the window class <typeparamref name="T"/>.</summary>
    static class TemplateOf<T>
    {
        public static readonly string? Path = UIName.OfClass(typeof(T).Name);
        public static readonly int Id = Path?.GetCrcHashCode() ?? 0;
    }

    /// <summary>Returns the window of a class, shown or hidden; null if there is none.</summary>
    public static T? Find<T>() where T : UIBase => GetUI(TemplateOf<T>.Id) as T;

    /// <summary>Returns the window of a class if it is shown; else null.</summary>
    public static T? Shown<T>() where T : UIBase => Find<T>() is { IsShow: true } ui ? ui : null;

    /// <summary>Shows the window of a class. Creates it if there is none.</summary>
    public static T? Open<T>() where T : UIBase => Instance.ShowUI<T>(PathOf<T>());

    public static void Hide<T>() where T : UIBase => Instance.HideUI(PathOf<T>());

    /// <summary>Hides the window of a class. False if it was not shown.</summary>
    public static bool HideShown<T>() where T : UIBase
    {
        if (!IsShown<T>())
            return false;
        Hide<T>();
        return true;
    }

    public static void Refresh<T>() where T : UIBase => Instance.RefreshUI(PathOf<T>());

    public static void RefreshShown<T>() where T : UIBase
    {
        if (IsShown<T>())
            Refresh<T>();
    }

    /// <summary>Whether the window of a class is active. May differ from <see cref="UIBase.IsShow"/>.</summary>
    public static bool IsShown<T>() where T : UIBase => Instance.IsShow(PathOf<T>());

    /// <summary>Deletes the window of a class. False if there was none.</summary>
    public static bool Delete<T>() where T : UIBase => Instance.DeleteUI(PathOf<T>());

    /// <summary>Creates a hidden window, even if one of the same class exists.</summary>
    public T? CreateUI<T>() where T : UIBase => CreateUI<T>(PathOf<T>());

    static string PathOf<T>() => TemplateOf<T>.Path ?? throw new InvalidOperationException($"UIName has no path for {typeof(T).Name}");
}
