using VYRShareLib;

namespace VYRClient;

/// <summary>Checks whether the player can still answer a fight with revenge or ridicule.</summary>
public static class PKRecordExtension
{
    static readonly TimeSpan TimeToAnswer = TimeSpan.FromHours(1);

    public static TimeSpan TimeLeft(this PKRecord? record) =>
        record is null ? TimeSpan.Zero : TimeToAnswer - (GameManager.Instance.GetServerLocalTime() - record.recordDate);

    public static bool MayAnswer(this PKRecord? record, eRecordType type) =>
        record is { isInteraction: 0 } && record.recordType == (byte)type && record.TimeLeft() > TimeSpan.Zero;
}
