namespace Engine;

/// <summary>Knows how to build scenes: the built-in ones, or those of a bundle.</summary>
public interface ISceneSource
{
    bool Has(string name);

    /// <summary>Puts the scene's objects into it. Yields now and then, so that a large scene spreads over frames.</summary>
    IEnumerable<float> Build(string name, Scene scene);
}
