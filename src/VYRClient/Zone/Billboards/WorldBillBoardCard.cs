using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>Base of the pooled parts of a character's billboard. Each has its own canvas in the world.</summary>
public abstract class WorldBillBoardCard : Component
{
    protected WorldCanvas? canvas;

    /// <summary>Creates an inactive card for the pool. Null if the template is missing.</summary>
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
        Transform.SetParent(ResourceManager.Instance.GetPoolRootTR(), keepWorld: false);
    }

    public virtual void PopPool()
    {
        Object.SetActive(true);
        Init();
    }

    public virtual void Delete() => Destroy(Object);

    /// <summary>Sets the camera. Canvases with the same SortingOrder are sorted by their distance from it.</summary>
    public void SetCanvasEventCamera(Camera? camera)
    {
        if (canvas != null)
            canvas.View = camera != null ? camera.Transform : null;
    }

    /// <summary>Attaches the card to a billboard, <paramref name="y"/> canvas units above its origin.</summary>
    public void AttachTo(Transform billboard, float y)
    {
        if (Transform.Parent != billboard)
            Transform.SetParent(billboard, keepWorld: false);
        Transform.SetLocal(new Vector3(0, y, 0), Quaternion.Identity, Vector3.One);
    }

    protected static void CreatePool<T>(int count, string path) where T : WorldBillBoardCard, new() =>
        ResourceManager.CreateTypePool(count, () => CreateNew<T>(path)!, onPop: static card => card.PopPool(), onPush: static card => card.PushPool(),
            onDelete: static card =>
            {
                if (card != null)
                    card.Delete();
            });

    /// <summary>Runs when the card is created, and each time it is taken from the pool.</summary>
    protected virtual void Init() { }

    /// <summary>Finds the card's child objects. Runs once, when the card is created.</summary>
    protected virtual void SetupEvents() { }

    protected override void OnWake()
    {
        canvas = GetComponent<WorldCanvas>();
        SetupEvents();
        Init();
    }

    /// <summary>Returns a component of the child with this event key, which the template must have.</summary>
    protected T Child<T>(string key) where T : Component
    {
        var child = Object.AllInChildren<UIEventObject>(inactiveToo: true).Find(named => named.EventKey == key);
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
