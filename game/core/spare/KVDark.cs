namespace Hemline.Spare;

public static class KVDark
{
    /// <summary>Shades an image to a grey from 0 to 255.</summary>
    public static void SetImage(Image? image, byte value) =>
        image.Live()?.Colour = new(value, value, value, image!.Colour.Alpha);

    public static void SetImage(Node? node, byte value) =>
        SetImage(node.Live()?.Get<Image>(), value);
}
