using Engine;

namespace Content;

/// Spreads pictures over as few and as small pages as will do.
static class PageLayout
{
    const int Largest = 4096, Smallest = 1024, HeightStep = 64;

    /// Each group keeps together: the pictures of one drawing.
    public static IEnumerable<(AtlasPage Page, int Groups)> Spread(List<List<PackedPicture>> groups)
    {
        for (int start = 0; start < groups.Count;)
        {
            int count = groups.Count - start;
            var page = Fit(groups.GetRange(start, count));
            if (page == null)
            {
                // As many groups as fit: at least one, fewer than all.
                int fits = 0, tooMany = count;
                while (tooMany - fits > 1)
                {
                    int middle = (fits + tooMany) / 2;
                    if (Fit(groups.GetRange(start, middle)) is { } smaller) (page, fits) = (smaller, middle);
                    else tooMany = middle;
                }
                count = fits;
            }
            if (page == null) throw new InvalidOperationException($"a drawing with all its variants needs more than {Largest} x {Largest} texels");
            yield return (page, count);
            start += count;
        }
    }

    static AtlasPage? Fit(List<List<PackedPicture>> groups)
    {
        var pictures = groups.SelectMany(group => group).DistinctBy(picture => picture.Key)
            .OrderByDescending(picture => picture.Height).ThenByDescending(picture => picture.Width).ThenBy(picture => picture.Key).ToList();
        long area = pictures.Sum(picture => (long)(picture.Width + AtlasPage.Gap * 2) * (picture.Height + AtlasPage.Gap * 2));
        AtlasPage? best = null;
        for (int width = Smallest; width <= Largest; width *= 2)
            if (area <= (long)width * Largest && Fit(pictures, width) is { } page
                && (best == null || page.Width * page.Height < best.Width * best.Height)) best = page;
        return best;
    }

    static AtlasPage? Fit(List<PackedPicture> pictures, int width)
    {
        const int border = AtlasPage.Gap * 2;
        var packer = new Packer(width, Largest);
        packer.Add(AtlasPage.Block + AtlasPage.Gap, AtlasPage.Block + AtlasPage.Gap);
        var placed = new List<PackedPicture>(pictures.Count);
        foreach (var picture in pictures)
        {
            if (picture.Width == 0) placed.Add(picture with { X = 0, Y = 0 });
            else if (packer.Add(picture.Width + border, picture.Height + border) is { } corner)
                placed.Add(picture with { X = corner.X + AtlasPage.Gap, Y = corner.Y + AtlasPage.Gap });
            else return null;
        }
        return new(width, Math.Max((packer.Used + HeightStep - 1) / HeightStep * HeightStep, Smallest), placed);
    }
}
