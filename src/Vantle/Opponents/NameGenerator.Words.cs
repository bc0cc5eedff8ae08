/*
 * Holds the word lists for generated names, a First and a Second list for each language or style.
 * First and Second tell the position in the name and not the kind of word: the Chinese, Japanese,
 * Korean and Vietnamese lists put the family name first, the others the given name. Words splits
 * each text once, when the type is initialised, and the arrays are then shared. Replacing a word
 * in place leaves the other indexes as they are, while inserting or removing one shifts those
 * behind it.
 */
namespace Vantle;

// Drawn by index from a stored seed: the order and the number of the words are part of every running competition.
public static partial class NameGenerator
{
    /// <summary>
    /// Splits at every single space and keeps empty entries, so a double space would add an empty
    /// word. A text joined from several lines needs a space at the end of each line but the last,
    /// or two words fuse into one and the count drops.
    /// </summary>
    private static string[] Words(string text) => text.Split(' ');

    /// <summary>
    /// Male names fill indexes 0 to 39, female names 40 to 49.
    /// </summary>
    private static readonly string[] CyrillicFirst = Words(
        "Александр Дмитрий Максим Сергей Андрей Алексей Артём Илья Кирилл Михаил Никита Матвей Роман Егор Арсений Иван Денис " +
        "Евгений Даниил Тимофей Владислав Игорь Владимир Павел Руслан Марк Константин Тимур Олег Ярослав Антон Николай Глеб " +
        "Данил Савелий Вадим Степан Юрий Богдан Артур Анастасия Мария Анна Виктория Екатерина Наталья Марина Софья Полина Дарья");

    /// <summary>
    /// The family names stand in their masculine form.
    /// </summary>
    private static readonly string[] CyrillicSecond = Words(
        "Иванов Смирнов Кузнецов Попов Васильев Петров Соколов Михайлов Новиков Фёдоров Морозов Волков Алексеев Лебедев Семёнов " +
        "Егоров Павлов Козлов Степанов Николаев Орлов Андреев Макаров Никитин Захаров Зайцев Соловьёв Борисов Яковлев Григорьев " +
        "Романов Воробьёв Сергеев Кузьмин Фролов Александров Дмитриев Королёв Гусев Киселёв Ильин Максимов Поляков Сорокин " +
        "Виноградов Ковалёв Белов Медведев Антонов Тарасов");

    /// <summary>
    /// Sixty family names of one character each.
    /// </summary>
    private static readonly string[] ChineseFirst = Words(
        "李 王 张 刘 陈 杨 赵 黄 周 吴 徐 孙 胡 朱 高 林 何 郭 马 罗 梁 宋 郑 谢 韩 唐 冯 于 董 萧 " +
        "程 曹 袁 邓 许 傅 沈 曾 彭 吕 苏 卢 蒋 蔡 贾 丁 魏 薛 叶 阎 余 潘 杜 戴 夏 钟 汪 田 任 姜");

    /// <summary>
    /// Given names of one or two characters, so a name with its family name in front has two or
    /// three.
    /// </summary>
    private static readonly string[] ChineseSecond = Words(
        "伟 芳 娜 敏 静 丽 强 磊 军 洋 勇 艳 杰 娟 涛 明 超 秀英 霞 平 刚 桂英 文 辉 玲 建华 华 红 鹏 飞 " +
        "波 宇 浩 凯 健 俊 帆 雪 琳 晨 佳 欣 怡 子涵 梓轩 浩然 雨桐 思远 嘉怡 天宇 志强 晓明 海燕 春梅 雅婷 家豪 诗涵 一诺 宇航 雨欣");

    /// <summary>
    /// 斎藤 and 斉藤 are two spellings and count as separate words.
    /// </summary>
    private static readonly string[] JapaneseFirst = Words(
        "佐藤 鈴木 高橋 田中 伊藤 渡辺 山本 中村 小林 加藤 吉田 山田 佐々木 山口 松本 井上 木村 林 斎藤 清水 山崎 森 池田 橋本 阿部 " +
        "石川 山下 中島 石井 小川 前田 岡田 長谷川 藤田 後藤 近藤 村上 遠藤 青木 坂本 斉藤 福田 太田 西村 藤井 岡本 藤原 金子 三浦 中野");

    /// <summary>
    /// Given names of one to three characters, some in kanji and さくら in hiragana.
    /// </summary>
    private static readonly string[] JapaneseSecond = Words(
        "翔太 拓海 健太 大輝 翼 蓮 大翔 陽翔 湊 樹 悠真 颯太 陸 海斗 直樹 誠 亮 大地 隼人 和也 達也 健 涼太 優斗 駿 " +
        "美咲 陽菜 結衣 葵 さくら 凛 七海 彩 愛 優子 真由美 花子 明日香 千尋 麻衣 楓 結菜 莉子 美優 心春 杏 由美 恵 直美 遥");

    /// <summary>
    /// Family names of one syllable. Together with the two-syllable given names they make three.
    /// </summary>
    private static readonly string[] KoreanFirst = Words(
        "김 이 박 최 정 강 조 윤 장 임 한 오 서 신 권 황 안 송 전 홍 유 고 문 양 손 배 백 허 남 심 노 하 곽 성 차 주 우 구 민 류 " +
        "나 진 지 엄 채 원 천 방 공 현");

    private static readonly string[] KoreanSecond = Words(
        "서준 민준 도윤 예준 시우 하준 주원 지호 지후 준서 준우 현우 도현 지훈 건우 우진 선우 서진 민재 현준 연우 유준 정우 승우 승현 " +
        "서연 서윤 지우 서현 민서 하은 하윤 윤서 지유 지민 채원 지윤 은서 수아 다은 예은 수빈 소율 예린 지아 유나 혜원 미나 소영 은지");

    /// <summary>
    /// Written without tone or vowel marks, so plain Latin letters are enough to show them. Mai, Ha
    /// and Hoang also stand in the second list, so the same word can come up in both places.
    /// </summary>
    private static readonly string[] VietnameseFirst = Words(
        "Nguyen Tran Le Pham Hoang Huynh Phan Vu Vo Dang Bui Do Ho Ngo Duong Ly Dinh Trinh Truong Lam Mai Dao Doan Cao Luong " +
        "Ha Chau Ta Phung To Thai Kieu Vuong Quach Luu Tang Nghiem Tong Lai Khuat Bach Van Trieu La Chu Ton Tieu Thach Mac Diep");

    private static readonly string[] VietnameseSecond = Words(
        "Anh Minh Tuan Duc Hung Linh Trang Huong Lan Mai Nam Long Quang Hieu Khoa Phuc Thanh Son Tung Dat Hai Kien Bao Khanh Vy " +
        "Ngoc Thao Nhi Chi Giang Yen Hoa Thu Ha Nga Hang Phuong Quynh Uyen My Tam Tien Loc Phong Cuong Dung Hoang Viet An Binh");

    /// <summary>
    /// Formal given names come first, and short nicknames follow from ต้น on. Vowel and tone marks
    /// are characters of their own, so a word's Length is often greater than the number of letters
    /// seen, and cutting it by index can part a mark from its letter.
    /// </summary>
    private static readonly string[] ThaiFirst = Words(
        "สมชาย สมศักดิ์ ประเสริฐ วิชัย สุรชัย อนุชา ธนากร กิตติ ณัฐพล ชัยวัฒน์ วีระ ศุภชัย อาทิตย์ " +
        "พงศกร ธีรพล มานพ ปรีชา สมพร มาลี สุดา วันดี กาญจนา ศิริพร นภา พิมพ์ อรุณี " +
        "รัตนา สุนิสา จันทรา ปราณี ต้น บอล เบียร์ แบงค์ นก น้ำ ฝน ฟ้า พลอย " +
        "แพร มิ้นท์ ส้ม ปลา กุ้ง หมู ไก่ เมย์ แนน บี ออม");

    private static readonly string[] ThaiSecond = Words(
        "แสงทอง ศรีสุข บุญมา ทองดี สุขสวัสดิ์ วงศ์สุวรรณ แก้วมณี จันทร์เพ็ญ รัตนพันธ์ ใจดี บุญมี ศรีทอง พรหมมา " +
        "ชัยมงคล สมบูรณ์ เจริญสุข มีสุข ทองคำ อินทร์แก้ว นาคทอง พึ่งบุญ สายทอง คำแสน ปานทอง เพชรรัตน์ รุ่งเรือง " +
        "วงศ์ใหญ่ สุวรรณโชติ บัวทอง ดวงแก้ว มั่นคง ยิ้มแย้ม ศรีสวัสดิ์ ทองสุข บุญเรือง แก้วใส จิตรดี พูลสวัสดิ์ สิงห์ทอง " +
        "ชูศรี เกิดผล นิลรัตน์ ขวัญเมือง อ่อนน้อม ภักดี ประทุมมา ไชยวงศ์ ธรรมรักษ์ เรืองศรี สุขใจ");

    /// <summary>
    /// Eighty names of exactly four letters, without accents.
    /// </summary>
    private static readonly string[] LatinFirst = Words(
        "Luca Gino Brio Hugo Enzo Nico Theo Leon Otto Emil Axel Jens Lars Sven Nils Bram Daan Piet Finn Noel " +
        "Ivan Dino Rico Tito Beto Paco Pepe Juan Jose Luis Raul Saul Omar Igor Olaf Knut Arno Egon Kurt Ralf " +
        "Anna Emma Lena Lisa Nora Sara Mila Lola Elsa Nina Rosa Vera Olga Inga Ines Elba Alba Gaia Zita Rita " +
        "Jana Kaja Lara Maja Ylva Tina Mina Dora Cleo Lupe Tomi Jari Timo Mika Pavo Milo Rudi Fred Otho Rexo");

    /// <summary>
    /// Seven groups of ten, one to a line: Portuguese, Spanish, Italian, German, French, Dutch and
    /// Polish. Index 60 is therefore Nowak, the first Polish name. Accents are left out, as in
    /// Wojcik.
    /// </summary>
    private static readonly string[] LatinSecond = Words(
        "Silva Santos Costa Oliveira Pereira Ferreira Almeida Ribeiro Carvalho Gomes " +
        "Garcia Martinez Lopez Sanchez Perez Gonzalez Fernandez Torres Ramirez Navarro " +
        "Rossi Russo Ferrari Esposito Bianchi Romano Colombo Ricci Marino Greco " +
        "Schmidt Schneider Fischer Weber Meyer Wagner Becker Hoffmann Koch Richter " +
        "Martin Bernard Dubois Moreau Laurent Simon Michel Leroy Roux Fournier " +
        "Jansen Bakker Visser Smit Mulder Peeters Janssens Maes Jacobs Willems " +
        "Nowak Kowalski Wisniewski Wojcik Kaminski Lewandowski Zielinski Mazur Szymanski Duda");

    /// <summary>
    /// Fifty names of three or four letters. Some, such as Emma, are also in LatinFirst, so a word
    /// does not tell which list it came from.
    /// </summary>
    private static readonly string[] EnglishFirst = Words(
        "Bob Max Tim Sam Ben Tom Joe Jim Dan Ray Lee Kim Amy Zoe Mia Eva Ivy Ann Sue Meg Jack Luke Ryan Adam Josh " +
        "Kyle Sean Noah Liam Evan Owen Jake Cole Emma Lily Ella Ruby Rose Jane Kate Beth Lucy Ace Gus Kit Taz Jax Pip Bop Zip");

    /// <summary>
    /// Clarke and Clark are separate entries.
    /// </summary>
    private static readonly string[] EnglishSecond = Words(
        "Smith Jones Williams Brown Taylor Davies Wilson Evans Thomas Johnson Roberts Walker Wright Robinson Thompson White Hughes " +
        "Edwards Green Hall Wood Harris Lewis Martin Jackson Clarke Clark Turner Hill Scott Moore Morris Watson Baker King Allen " +
        "Young Parker Bell Adams Mitchell Carter Phillips Bennett Cook Murphy Kelly Reed Cooper Ward");

    /// <summary>
    /// Adjectives, meant to stand before a noun from StupidSecond, as in Soggy Waffle.
    /// </summary>
    private static readonly string[] StupidFirst = Words(
        "Big Lil Fat Wet Mad Sad Odd Old Hot Shy Sly Red Slow Fast Lazy Tiny Huge Epic Cool Cozy Goofy Silly Funky Sleepy Hungry " +
        "Happy Lucky Salty Spicy Crispy Fluffy Wobbly Sneaky Dizzy Noisy Jolly Cheeky Clumsy Soggy Fuzzy Bumpy Zappy");

    private static readonly string[] StupidSecond = Words(
        "Boi Girl Man Dude Bro Cat Dog Pig Cow Bee Fox Owl Bear Duck Frog Goat Fish Crab Moose Panda Llama Koala Otter Hippo Potato " +
        "Tomato Pickle Noodle Waffle Muffin Donut Bagel Taco Nacho Pizza Cookie Banana Mango Turnip Sock Spoon Button Wizard Ninja " +
        "Pirate Robot Goblin Dragon Worm Slug Snail");
}
