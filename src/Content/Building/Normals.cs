namespace Vaskel.Content;

/// <summary>Works out which way the corners of triangles face.</summary>
static class Normals
{
    public static IEnumerable<Corner> Flat(IReadOnlyList<Corner> corners)
    {
        for (var i = 0; i < corners.Count; i++)
            yield return corners[i] with
            {
                Normal = Side(corners, i / 3).Normalised(),
            };
    }

    /// <summary>At each place, sides that meet at less than the angle share an average direction.</summary>
    public static IEnumerable<Corner> Smooth(IReadOnlyList<Corner> corners, float degrees)
    {
        var least = MathF.Cos(float.DegreesToRadians(degrees));
        var meeting = Enumerable
            .Range(0, corners.Count)
            .ToLookup(i => Rounded(corners[i].Position), i => Side(corners, i / 3));
        for (var i = 0; i < corners.Count; i++)
        {
            var own = Side(corners, i / 3).Normalised();
            var sum = Vector3.Zero;
            foreach (var side in meeting[Rounded(corners[i].Position)])
            {
                if (Vector3.Dot(side.Normalised(), own) >= least)
                    sum += side;
            }
            yield return corners[i] with
            {
                Normal = sum.Normalised(),
            };
        }
    }

    /// <summary>The longer the larger the triangle is, so that large triangles count more.</summary>
    static Vector3 Side(IReadOnlyList<Corner> corners, int triangle)
    {
        const float squareMillimetres = 1e6f; // in square metres, small triangles would get no direction
        var a = corners[triangle * 3].Position;
        return Vector3.Cross(corners[triangle * 3 + 1].Position - a, corners[triangle * 3 + 2].Position - a)
            * squareMillimetres;
    }

    static (int, int, int) Rounded(Vector3 place)
    {
        const float perMetre = 5000;
        return (
            (int)MathF.Round(place.X * perMetre),
            (int)MathF.Round(place.Y * perMetre),
            (int)MathF.Round(place.Z * perMetre)
        );
    }
}
