namespace Engine;

/// <summary>Creates the scene object for one kind of element, with everything below it.</summary>
public abstract class TemplateElement
{
    public abstract SceneObject Make(TemplateBuild build, TemplateNode node, SceneObject? parent);

    /// <summary>Applies an attribute that all kinds of objects have: position, angles, scale, tag or layer. False for any other attribute.</summary>
    protected static bool Place(SceneObject made, TemplateNode node, string name, TemplateValue value)
    {
        switch (name)
        {
            case "pos": made.Transform.LocalPosition = value.ToVector3(); return true;
            case "angles": made.Transform.LocalAngles = value.ToVector3(); return true;
            case "scale": made.Transform.LocalScale = value.ToVector3(); return true;
            case "tag": made.Tag = value.ToText(); return true;
            case "layer":
                var layer = Layers.ByName(value.ToText());
                made.Layer = layer >= 0 ? layer : throw node.Error($"there is no layer {value.ToText()}");
                return true;
            default: return false;
        }
    }
}
