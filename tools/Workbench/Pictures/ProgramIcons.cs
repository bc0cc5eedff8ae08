/*
 * Draws one picture at several sizes, encodes each as PNG and packs them into the two icon
 * formats. Save writes both files, replacing those that are there. ForWindows lays out a table of
 * entries followed by the pictures, while ForMac nests tagged blocks in one outer block.
 */
using System.Buffers.Binary;
using System.Text;
using Engine;
using SkiaSharp;

namespace Workbench;

/// <summary>Draws the program's icons for Windows and macOS from the picture <c>app-icon</c>.</summary>
internal static class ProgramIcons
{
    private static readonly int[] s_windowsSizes = [16, 24, 32, 48, 64, 256];
    /// <summary>What macOS calls each size.</summary>
    private static readonly (string Kind, int Size)[] s_macSizes =
        [("ic11", 32), ("ic12", 64), ("ic07", 128), ("ic08", 256), ("ic09", 512)];

    /// <summary>Writes both beside the program's project file.</summary>
    public static int Save()
    {
        var path = Path.Combine(Assets.Folder, "..", "src", "Desktop", "GrillMarket");
        File.WriteAllBytes(path + ".ico", ForWindows());
        File.WriteAllBytes(path + ".icns", ForMac());
        return 0;
    }

    /// <summary>
    /// The file is a header, one entry for each picture, then the PNG data in the same order.
    /// </summary>
    private static byte[] ForWindows()
    {
        const int HeaderLength = 6, EntryLength = 16;
        var pictures = Array.ConvertAll(s_windowsSizes, Draw);
        using var file = new MemoryStream();
        using var writer = new BinaryWriter(file);
        writer.Write((ushort)0);
        writer.Write((ushort)1); // an icon, not a pointer
        writer.Write((ushort)pictures.Length);
        // Offsets count from the start of the file. With six sizes the first picture lies at 6 +
        // 16 * 6 = 102, and each next one begins where the last ends.
        var at = HeaderLength + EntryLength * pictures.Length;
        foreach (var (size, picture) in s_windowsSizes.Zip(pictures))
        {
            writer.Write((byte)size); // 256 becomes 0, which means it
            writer.Write((byte)size);
            // Two single bytes at once: the number of palette colours, none here, and a reserved
            // zero.
            writer.Write((ushort)0);
            // Colour planes, then bits for each pixel.
            writer.Write((ushort)1);
            writer.Write((ushort)32);
            writer.Write(picture.Length);
            writer.Write(at);
            at += picture.Length;
        }
        // Must keep the order of the entries, or their offsets point into the wrong picture.
        foreach (var picture in pictures) writer.Write(picture);
        return file.ToArray();
    }

    private static byte[] ForMac()
    {
        byte[] content = [.. s_macSizes.SelectMany(static size => Block(size.Kind, Draw(size.Size)))];
        return Block("icns", content);
    }

    /// <summary>
    /// Four letters, a length and the content. The length is big-endian and counts its own eight
    /// bytes of header: 100 bytes of content give 108.
    /// </summary>
    private static byte[] Block(string kind, byte[] content)
    {
        var length = new byte[4];
        BinaryPrimitives.WriteInt32BigEndian(length, 8 + content.Length);
        return [.. Encoding.ASCII.GetBytes(kind), .. length, .. content];
    }

    private static byte[] Draw(int size)
    {
        using var pixels = new SKBitmap(size, size);
        using var canvas = new SKCanvas(pixels);
        // Starts from full transparency, so what the picture leaves uncovered stays clear in the
        // PNG.
        canvas.Clear();
        var picture = Art.Get("app-icon").Source!.Make(RasterPlan.Whole(new(size, size)));
        canvas.DrawImage(picture.Image, picture.Corner.X, picture.Corner.Y, SKSamplingOptions.Default);
        using var file = pixels.Encode(SKEncodedImageFormat.Png, 100);
        return file.ToArray();
    }
}
