/*
 * Tells when a bar shows: always, if needed or during drags.
 */
namespace Engine;

public enum BarVisibility { Always, OnlyIfNeeded, WhenDragging }
