namespace VYRClient;

/// <summary>The way to a window: its path follows from its class. What it gives is alive.</summary>
public partial class UIManager
{
    /// <summary>The template that has the name of a class.</summary>
    static class TemplateOf<T>
    {
        public static readonly string? Path = UIName.OfClass(typeof(T).Name);
        public static readonly int Id = Path?.GetCrcHashCode() ?? 0;
    }

    /// <summary>The window of a class, shown or hidden; none before it was made.</summary>
    public static T? Find<T>() where T : UIBase => GetUI(TemplateOf<T>.Id) as T;

    /// <summary>The same while it is shown.</summary>
    public static T? Shown<T>() where T : UIBase => Find<T>() is { IsShow: true } ui ? ui : null;

    /// <summary>Shows the window of a class and makes it when there is none.</summary>
    public static T? Open<T>() where T : UIBase => Instance.ShowUI<T>(PathOf<T>());

    public static void Hide<T>() where T : UIBase => Instance.HideUI(PathOf<T>());

    /// <summary>False when it was not shown.</summary>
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

    /// <summary>A toast that closed itself is not shown, whatever its own flag says.</summary>
    public static bool IsShown<T>() where T : UIBase => Instance.IsShow(PathOf<T>());

    /// <summary>False when there was none.</summary>
    public static bool Delete<T>() where T : UIBase => Instance.DeleteUI(PathOf<T>());

    /// <summary>Makes a hidden window, also where there is one already.</summary>
    public T? CreateUI<T>() where T : UIBase => CreateUI<T>(PathOf<T>());

    static string PathOf<T>() => TemplateOf<T>.Path ?? throw new InvalidOperationException($"UIName has no path for {typeof(T).Name}");
}
