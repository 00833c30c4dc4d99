namespace Engine;

/// <summary>Builds scenes by name: the built-in ones, or those of a bundle.</summary>
public interface ISceneSource
{
    bool Has(string name);

    /// <summary>Creates the scene's objects. Yields its progress from 0 to 1 now and then, so that a large scene is built over several frames.</summary>
    IEnumerable<float> Build(string name, Scene scene);
}
