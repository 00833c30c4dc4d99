using System.Numerics;
using Engine;

namespace VYRClient;

// Changes the look of a window's children, by their keys.
public abstract partial class UIBase
{
    static readonly Color DisabledTint = new(0.5f, 0.5f, 0.5f);

    /// <summary>Sets the text of a label. Logs an error if the child is no label.</summary>
    /// <param name="localize">whether <paramref name="text"/> is a localization key; an unknown key is shown as it is</param>
    public void SetLabel(string key, string? text, bool localize = false)
    {
        var child = GetUIEventObject(key);
        if (child == null)
            return;
        var label = child.GetComponent<Label>();
        if (label == null)
        {
            Log.Error($"{Object.Name}: {key} is not a label. The text of a button has its own key, in the attribute \"label\".");
            return;
        }
        var localized = localize ? Localization.Get(text) : null;
        label.Text = localized ?? text ?? "";
    }

    public void SetLabelFromLocalize(string key, string textKey) => SetLabel(key, Localization.Get(textKey));

    public string? GetLabel(string key)
    {
        var label = GetUIEventObject<Label>(key);
        return label == null ? null : label.Text;
    }

    public string? GetLocalizedLabel(string key)
    {
        var localize = GetUIEventObject<Localize>(key);
        return localize != null ? Localization.Get(localize.Key) : GetLabel(key);
    }

    public void SetLabelColor(string key, Color color) => SetTint(GetUIEventObject<Label>(key), color);

    public void SetLabelColor(string key, string text, Color color, bool localize = false)
    {
        SetLabelColor(key, color);
        SetLabel(key, text, localize);
    }

    public void SetLabelColor_Ouline(string key, Color color)
    {
        var label = GetUIEventObject<Label>(key);
        if (label != null)
            label.OutlineColor = color;
    }

    [PublicAPI] public void SetLabelEnable(string key, bool isEnable) => SetLabelColor(key, isEnable ? Color.White : DisabledTint);

    /// <summary>Changes the sprite of a child. An empty name hides it.</summary>
    public void SetSprite(string key, string spriteName)
    {
        var sprite = GetUIEventObject<Sprite>(key);
        if (sprite != null)
        {
            sprite.SpriteName = spriteName;
            sprite.Enabled = spriteName.Length > 0;
        }
    }

    public void SetSpriteFillAmount(string key, float amount)
    {
        var sprite = GetUIEventObject<Sprite>(key);
        if (sprite != null)
            sprite.FillAmount = amount;
    }

    public void SetSpriteTint(string key, Color color) => SetTint(GetUIEventObject<Sprite>(key), color);
    [PublicAPI] public void ChangeSpriteTint(string key, Color color) => SetSpriteTint(key, color);
    public void SetSpriteEnable(string key, bool isEnable) => SetSpriteTint(key, isEnable ? Color.White : DisabledTint);

    /// <summary>Shows the texture at <paramref name="path"/>, if there is one.</summary>
    public TextureWidget? SetTexture(string key, string path)
    {
        var widget = GetUIEventObject<TextureWidget>(key);
        if (widget == null)
            return null;
        var texture = UIResources.Load<Texture>(path);
        if (texture != null)
            widget.MainTexture = texture;
        return widget;
    }

    public void ChangeTexture(string key, string path) => SetTexture(key, path);
    public void SetTextureTint(string key, Color color) => SetTint(GetUIEventObject<TextureWidget>(key), color);
    [PublicAPI] public void ChangeTextureTint(string key, Color color) => SetTextureTint(key, color);

    public void SetWidgetAlpha(string key, float alpha)
    {
        var widget = GetUIEventObject<Widget>(key);
        if (widget != null)
            widget.Alpha = alpha;
    }

    public void UpdateAnchor(string key)
    {
        var widget = GetUIEventObject<Widget>(key);
        if (widget != null)
            widget.UpdateAnchors();
    }

    public void SetProgressBar(string key, float value) => SetBar<ProgressBar>(key, value);
    [PublicAPI] public void SetSlider(string key, float value) => SetBar<Slider>(key, value);
    [PublicAPI] public void SetScrollBar(string key, float value) => SetBar<ScrollBar>(key, value);

    public void SetToggle(string key, bool isOn)
    {
        var toggle = GetUIEventObject<Toggle>(key);
        if (toggle != null)
            toggle.Value = isOn;
    }

    /// <summary>Adds an action that runs each time a toggle is switched on.</summary>
    public void OnToggleOn(string key, Action action)
    {
        var toggle = GetUIEventObjectMust<Toggle>(key);
        toggle.Changed.Add(() =>
        {
            if (toggle.Value)
                action();
        });
    }

    public void SetButtonEnable(string key, bool isEnable)
    {
        var button = GetUIEventObject<Button>(key);
        if (button != null)
            button.IsEnabled = isEnable;
    }

    public void SetLocalPosition(string key, float x, float y, float z)
    {
        var child = GetUIEventObject<Transform>(key);
        if (child != null)
            child.LocalPosition = new Vector3(x, y, z);
    }

    public void SetLocalPosition(float x, float y, float z) => Transform.LocalPosition = new Vector3(x, y, z);

    /// <summary>Activates the child, and resets its tweens to their beginning. Skips tweens on inactive objects.</summary>
    public void ResetTween(string key) => ForTweens(key, static tween => tween.ResetToBeginning());

    public void StartTween(string key, bool playForward) =>
        ForTweens(key, playForward ? static tween => tween.PlayForward() : static tween => tween.PlayReverse());

    [PublicAPI]
    public void ShowUIEffect(string key)
    {
        var child = GetUIEventObject(key);
        if (child != null && child.Object.ActiveInHierarchy)
            child.TryShowEffect();
    }

    [PublicAPI]
    public void HideUIEffect(string key)
    {
        var child = GetUIEventObject(key);
        if (child != null)
            child.TryHideEffect();
    }

    public int GetUIShowEffectId(string key)
    {
        var child = GetUIEventObject(key);
        return child == null ? 0 : child.ShowEffect;
    }

    public void ShowBadge(string key, bool isShowBadge, string? desc = null)
    {
        if (!TryGetUIEventObject<Widget>(key, out var widget))
            return;
        if (isShowBadge)
            UIBadgeManager.Instance.AddBadge(widget, UIBadgeManager.eBadgePosition.TOP_LEFT, desc ?? "");
        else
            UIBadgeManager.Instance.DeleteBadgeCard(widget);
    }

    /// <summary>Replaces the animated image on a texture widget. An empty path only removes the old image.</summary>
    /// <param name="isExtensionExceptedPath">true to add ".prefab" to <paramref name="path"/>, false if it already has its extension</param>
    public void SetSpine(string key, string path, bool isExtensionExceptedPath)
    {
        const string placeholder = "UI/TestImg/EmptyAlpha";
        var widget = path.Length > 0 ? SetTexture(key, placeholder) : GetUIEventObject<TextureWidget>(key);
        if (widget == null)
            return;
        foreach (var old in widget.Object.AllInChildren<SpineController>(inactiveToo: true))
            Destroy(old.Object);
        if (path.Length == 0)
            return;
        var template = UIResources.Load<Template>(isExtensionExceptedPath ? path + ".prefab" : path);
        if (template != null)
            template.Instantiate(widget.Object).GetOrAddComponent<SpineController>().SetTarget(widget);
    }

    /// <summary>Shows a localized text on a label, or the word "Empty" if <paramref name="key"/> is null or empty.</summary>
    public static void SetLocalizeText(Label? label, string? key)
    {
        if (label == null)
            return;
        // Uses "Empty" if there is no key. It is no localization key, so the label shows the word itself.
        if (string.IsNullOrEmpty(key))
            key = "Empty";
        var localize = label.GetComponent<Localize>();
        if (localize != null)
            localize.Key = key;
        else
            label.Text = Localization.Get(key)!;
    }

    static void SetTint(Widget? widget, Color color)
    {
        if (widget != null)
            widget.Color = color;
    }

    void SetBar<T>(string key, float value) where T : ProgressBar
    {
        var bar = GetUIEventObject<T>(key);
        if (bar != null)
            bar.Value = value;
    }

    /// <summary>Activates a child, and runs an action for each of its tweens. Skips tweens on inactive objects.</summary>
    void ForTweens(string key, Action<Tween> action)
    {
        var child = GetUIEventObject<Transform>(key);
        if (child == null)
            return;
        child.Object.SetActive(true);
        foreach (var tween in child.Object.AllInChildren<Tween>())
            action(tween);
    }
}
