using Engine;

namespace VYRClient;

public class CutsceneSkipUI : UILock
{
    const string UIEventObjKey_BtnSkip = "btn_skip";

    /// <summary>The running cutscene. Weak, so that the button does not keep a finished one in memory.</summary>
    WeakReference<Cutscene>? _director;

    public void SetDirector(Cutscene director) => _director = new(director);

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (key == UIEventObjKey_BtnSkip && _director is not null && _director.TryGetTarget(out var director))
            director.Stop();
    }
}
