/*
 * Tells what a GuiCommand draws; Gui.AddQuad picks Fill without a texture, else Picture.
 */
namespace Engine;

public enum GuiKind { Fill, Picture, Text }
