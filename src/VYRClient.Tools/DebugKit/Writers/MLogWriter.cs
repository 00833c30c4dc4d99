using M;

namespace Dowlit;

/// <summary>The base of the targets to which a logger writes its records.</summary>
public abstract class MLogWriter
{
    public virtual void Init() { }
    [PublicAPI] public virtual void SetDefault() { }
    public virtual void Write(MLogData record) { }

    protected static string Resolve(string? logPath, string startTime) =>
        (logPath ?? "$TIME").Replace("$PROJECT_NAME", MUtilEngine.GetProjectName()).Replace("$TIME", startTime);
}
