using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>One pooled part of a character's billboard, with a canvas of its own in the world.</summary>
public abstract class WorldBillBoardCard : Component
{
    protected WorldCanvas? canvas;

    /// <summary>A parked part; none, and an error in the log, when the template is missing.</summary>
    public static T? CreateNew<T>(string path) where T : WorldBillBoardCard, new()
    {
        var template = ResourceManager.GetAsset<Template>(path);
        if (template == null)
        {
            Log.Error($"There is no template {path}");
            return null;
        }
        var card = template.Instantiate(ResourceManager.Instance.GetPoolRoot()).GetOrAdd<T>();
        card.Object.SetActive(false);
        return card;
    }

    public virtual void PushPool()
    {
        StopAllCoroutines();
        Object.SetActive(false);
        Transform.SetParent(ResourceManager.Instance.GetPoolRootTR(), false);
    }

    public virtual void PopPool()
    {
        Object.SetActive(true);
        Init();
    }

    public virtual void Delete() => Destroy(Object);

    /// <summary>Canvases are drawn from far to near, as this camera sees them.</summary>
    public void SetCanvasEventCamera(Camera? camera)
    {
        if (canvas != null)
            canvas.View = camera != null ? camera.Transform : null;
    }

    /// <summary>Hangs the part on a billboard, so many of its units above its origin.</summary>
    public void AttachTo(Transform billboard, float y)
    {
        if (Transform.Parent != billboard)
            Transform.SetParent(billboard, false);
        Transform.SetLocal(new Vector3(0, y, 0), Quaternion.Identity, Vector3.One);
    }

    protected static void CreatePool<T>(int count, string path) where T : WorldBillBoardCard, new() =>
        ResourceManager.CreateTypePool(count, () => CreateNew<T>(path)!, static card => card.PopPool(), static card => card.PushPool(), null, static card =>
        {
            if (card != null)
                card.Delete();
        });

    /// <summary>Runs when the part is made and each time it is taken.</summary>
    protected virtual void Init() { }

    /// <summary>Finds the children, once.</summary>
    protected virtual void SetupEvents() { }

    protected override void OnWake()
    {
        canvas = GetComponent<WorldCanvas>();
        SetupEvents();
        Init();
    }

    /// <summary>The template must have it.</summary>
    protected T Child<T>(string key) where T : Component
    {
        var child = Object.AllInChildren<UIEventObject>(true).Find(child => child.EventKey == key);
        var part = child != null ? child.GetComponent<T>() : null;
        return part != null ? part : throw new InvalidOperationException($"{Object.Name} has no {typeof(T).Name} {key}");
    }

    protected static void SetupCurrentLanguageFont(Label label)
    {
        var font = GameManager.CurFont;
        if (font != null)
            label.Font = font;
    }
}
