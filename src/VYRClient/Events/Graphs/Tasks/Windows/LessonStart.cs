namespace VYRClient;

/// <summary>When a lesson may begin: once the player has closed what he has open and has ended his line, and has read the news that waited behind it.</summary>
public sealed class LessonStart
{
    float _freeSince;

    /// <summary>The lesson is due anew.</summary>
    public void Reset() => _freeSince = 0;

    /// <param name="elapsed">the seconds since it was due</param>
    /// <param name="isInWindow">it is about the window that is open</param>
    public bool MustWait(float elapsed, bool isInWindow)
    {
        if (GameManager.IsTyping || !isInWindow && UIManager.Instance.HasWorkOpen)
        {
            _freeSince = elapsed;
            return true;
        }
        return TutorialUiBase.MustWait(elapsed - _freeSince);
    }
}
