using System.Numerics;
using System.Security.Cryptography;
using Engine;

namespace Content;

/// Draws all of content/art, in every variant, and packs it into atlas pages.
public sealed class ArtRecipe : Recipe
{
    public override string Name => "art";

    public override IEnumerable<string> Inputs(string content) =>
        Directory.EnumerateFiles(Path.Combine(content, "art"), "*", SearchOption.AllDirectories)
            .Where(file => Path.GetExtension(file) is ".svg" or ".inc" or ".txt").Append(FontFiles.TitleFile);

    public override void Build(string content, string results, Report report)
    {
        string art = Path.Combine(content, "art"), index = Path.Combine(results, "index");
        var studio = new Studio(art);
        var folders = new Folders(art);
        string[] lastPages = Directory.GetFiles(results, "*.page");
        var maker = new PictureMaker(studio.Palette, lastPages);

        var families = studio.Files.AsParallel().AsOrdered()
            .SelectMany(drawing => Open(studio, folders, maker, drawing.Key, drawing.Value, report)).ToList();
        maker.Make(from family in families from member in family.Members from piece in member.Pieces
            select (piece.Key, member.Figure, piece.Piece, member.Frame), report);

        var known = new AtlasIndex([], []);
        foreach (var page in families.GroupBy(family => family.Setting.Page).OrderBy(group => group.Key, StringComparer.Ordinal))
            Pack(page.Key, page.ToList(), maker, results, known);
        using (var file = File.Create(index)) known.Write(file);
        File.Copy(Path.Combine(art, "palette.txt"), Path.Combine(results, "palette.txt"), overwrite: true);
        foreach (string old in lastPages.Where(old => !known.Pages.Contains(Path.GetFileName(old)))) File.Delete(old);
    }

    /// A drawing under one of its names, with all its variants.
    sealed record Family(string Name, Drawing Drawing, Folders.Setting Setting, List<Member> Members);

    sealed record Member(string Name, Figure Figure, Frame Frame, List<(UInt128 Key, Figure.Piece Piece)> Pieces);

    static List<Family> Open(Studio studio, Folders folders, PictureMaker maker, string name, string file, Report report)
    {
        try
        {
            var drawing = studio.Open(name);
            var variants = drawing.Variants().Select(values => (Values: values, Figure: new Figure(drawing.Fill(values)))).ToList();
            return folders.Of(file).Select(setting => new Family(setting.Prefix + name, drawing, setting, variants.Select(variant =>
            {
                var frame = Frame.Of(variant.Figure, setting.Texels);
                var pieces = variant.Figure.Pieces.Select(piece => (maker.Key(variant.Figure, piece, frame), piece)).ToList();
                return new Member(drawing.Title(setting.Prefix + name, variant.Values), variant.Figure, frame, pieces);
            }).ToList())).ToList();
        }
        catch (FaultException fault)
        {
            report.Add(fault.File, fault.Line, fault.Message);
            return [];
        }
    }

    static void Pack(string name, List<Family> families, PictureMaker maker, string results, AtlasIndex known)
    {
        var groups = families.Select(family => family.Members.SelectMany(member => member.Pieces)
            .SelectMany(piece => new[] { maker.Find(piece.Key), maker.Find(piece.Key + 1) }).OfType<PackedPicture>().ToList()).ToList();
        int done = 0;
        foreach (var (page, count) in PageLayout.Spread(groups))
        {
            var places = page.Pictures.ToDictionary(picture => picture.Key);
            foreach (var family in families.GetRange(done, count))
                known.Drawings.Add(new(family.Name, family.Drawing.Variables.Select(variable => (variable.Name, variable.Values[0])).ToArray(),
                    family.Members.Where(member => member.Pieces.All(piece => places.ContainsKey(piece.Key)))
                        .Select(member => MakeSprite(member, family.Setting.Units, known.Pages.Count, page, places)).ToArray()));
            done += count;

            using var bytes = new MemoryStream();
            page.Write(bytes);
            string file = $"{name}-{Convert.ToHexStringLower(SHA256.HashData(bytes.GetBuffer().AsSpan(0, (int)bytes.Length)))[..8]}.page";
            known.Pages.Add(file);
            if (!File.Exists(Path.Combine(results, file))) File.WriteAllBytes(Path.Combine(results, file), bytes.ToArray());
        }
    }

    static Sprite MakeSprite(Member member, float units, int number, AtlasPage page, Dictionary<UInt128, PackedPicture> places)
    {
        var (figure, frame) = (member.Figure, member.Frame);
        Patch Find(UInt128 key)
        {
            if (!places.TryGetValue(key, out var picture) || picture.Width == 0) return default;
            float width = picture.Width / frame.ScaleX, height = picture.Height / frame.ScaleY;
            float left = frame.Left + picture.Left / frame.ScaleX, top = frame.Top + picture.Top / frame.ScaleY;
            return new((float)picture.X / page.Width, (float)picture.Y / page.Height,
                (float)(picture.X + picture.Width) / page.Width, (float)(picture.Y + picture.Height) / page.Height,
                left / units, -(top + height) / units, width / units, height / units);
        }
        return new()
        {
            Name = member.Name, Page = number, Slice = figure.Slice / units,
            Size = new Vector2(figure.Width, figure.Height) / units, Origin = new Vector2(-figure.Left, figure.Top + figure.Height) / units,
            Whole = figure.Apart ? default : Find(member.Pieces[0].Key),
            Parts = !figure.Apart ? [] : member.Pieces.Select(piece => new SpritePart(piece.Piece.Name, piece.Piece.Look,
                new Vector2(piece.Piece.PivotX, -piece.Piece.PivotY) / units, Find(piece.Key + 1), Find(piece.Key))).ToArray(),
        };
    }
}
