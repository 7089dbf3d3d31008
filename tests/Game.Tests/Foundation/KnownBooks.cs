namespace Game.Tests;

/// Books that another program made, with gzip and openssl, after the description of the container. Base64.
static class KnownBooks
{
    public const string Key = "0123456789abcdef";

    public const string ShortText = """[{"id":1,"name":"침대"}]""";

    /// Long enough for the larger head and tail.
    public static string LongText { get; } = $"[{string.Join(',', Enumerable.Range(1, 100).Select(i => $"{{\"id\":{i},\"hp\":{i * i * i}}}"))}]";

    public const string ShortV1 = "/9j/4AAQTSRGUwAAACAAAAAwAAECAwQFBgcICQoLDA0OD6o+mDr2JowOXo9K3ueXGhkQERITFBUWFxgZGhscHR4fWZZBg7ZKnDLWV5rv2sIkU1GyMtRRykvMTVWyUnqzc8U=";

    public const string ShortV2 = "2AD/4BD/TSRGJFMAAQIDBAUGBwgJCgsMDQ4Pj9DFvdrNdfVKbAqpOTdUbdHjdfqj4bXHliKNlwKnPG4QERITFBUWFxgZGhscHR4f9mHLXPZf5oSyVajIBn3YKlbKTFGyMtRRykvMTVWyUnoAAAAwAA"
        + "AAIA==";

    public const string LongV1 = "/9j/4AAQTSRGTgAAAIAAAAIgAAECAwQFBgcICQoLDA0ODx4gDCCtkfw6GtLEDgHIi6KE69FNJt/ABSJpoXlOqvjAVtPJJHWOMfi1ZOqlCjnCSCp7omTan+o9hFEpAAT6YOLwKfHFZ3LOD2BGzPXioe"
        + "wA880t30C2aEIImSEpXrsVawMTeLQp1Y60IuZ9aZ5g800QERITFBUWFxgZGhscHR4ffNkmIA1BkOkze3xlknxIqIll07cydpvpkPCY0Umnvrw0YMSzncrR20H+5TmE9svFTLx0HkPhw0JiSogppdb8"
        + "8u52wnNo+uHxxwsWWVHBrd4IZNhEVrsLwTjPdNzvpk/f7rhKOmNUvRq/FdNeGVA40KT0Vpjm1USE2i5YFWvmWTSnYN28C+fG0tkWY1g9z/JVE+vnARg1BDwEa4aBF1EKBQ8jyuGQcdTlkHG0xNn7dV"
        + "AYIKK7vxyQiO0ulIAi2wmP0wuJ3RtPYGQw3FHQSGHHHBwZjpgWPEq7jxdIBySdDZGOSCXjHKkRqbdCpCPSVoJIR2RSpzu63YlwiHRETuEQ6fbHKiHSET1/zhAZ7am+RMbbyhaIbERpVBDZiLKdzqCM"
        + "qJwLIhtR8zUvNqJOVYhse0RPj0GyITGTN0zWW80woJwwmZfKMUASDpbv0TMKgsv37FlVAuZ7+DztioE9fRHXKPk5fnHiwNf27E3D5mtr5xMLvieQXBO2IGTMZYs9gxJdsMXYRJ85hS02IJ7NMdhiIy"
        + "KET0iEIziu0YrNuUo7QRGbdUQZsMXY9HnrCYvoHY9ygi0JaXnZkndqnvmCLXfAUuVkRu6EVRPDlrax5nJSIzFjfA1Z7pA9rzi5kRuC/kwZbDk2S/OTHNkbmEoKWxFy/7LV2Pxre2CrsbmznvSosXly"
        + "FmxlO9VPKMFWYwu2a9xq";

    public const string LongV2 = "2AD/4BD/TSRGJE4AAQIDBAUGBwgJCgsMDQ4P/FFdaNRryyhrDbKqTXYO7yqBh89PnsghG/jL74HBFBKtCw8ZtAjGSJhnqaudsmaTRR5EdOIBCy4qleppXT2ydiOgUhM58HiuOPKw3udTOj2+BsjLMU"
        + "ObrtmneDO1PsuKEycCcWf2CVsNMrp3w7ZqyDiXKaMARZWST5CDKGFbg70TfIhwSnL0YMBk5nU+Mqu9GsPaqcUSZT8bA2uYb3xQiMdJp24Yy5eXks9ceJzMmaix5GhSnk9kMgoZyatD9cDiEBESExQV"
        + "FhcYGRobHB0eH3zZJiANQZDpM3t8ZZJ8SKiJZdO3Mnab6ZDwmNFJp768NGDEs53K0dtB/uU5hPbLxUy8dB5D4cNCYkqIKaXW/PLudsJzaPrh8ccLFllRwa3eCGTYRFa7C8E4z3Tc76ZP34xqdt5FwL"
        + "z2LCz7fVJi6HNtuXvz289aloq8ZbnnFpwMC+fG0tkWY1g9z/JVE+vnARg1BDwEa4aBF1EKBQ8jyuGQcdTlkHG0xNn7dVAYIKK7vxyQiO0ulIAi2wmP0wuJ3RtPYGQw3FHQSGHHHBwZjpgWPEq7jxdI"
        + "BySdDZGOSCXjHKkRqbdCpCPSVoJIR2RSpzu63YlwiHRETuEQ6fbHKiHSET1/zhAZ7am+RMbbyhaIbERpVBDZiLKdzqCMqJwLIhtR8zUvNqJOVYhse0RPj0GyITGTN0zWW80woJwwmZfKMUASDpbv0T"
        + "MKgsv37FlVAuZ7+DztioE9fRHXKPk5fnHiwNf27E3D5mtr5xMLvieQXBO2IGTMZYs9gxJdsMXYRJ85hS02IJ7NMdhiIyKET0iEIziu0YrNuUo7QRGbdUQZsMXY9HnrCYvoHY9ygi0JaXnZkndqnvmC"
        + "LXfAUgAAANAAAACQ";
}
